using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The keys of the own hero: what the match listens to, its buttons show and its help says.</summary>
public static class ActionKeys
{
    /// <summary>By slot, the first ability first.</summary>
    public static readonly Key[] Abilities = [Key.Q, Key.W, Key.E];

    /// <summary>The next hero, minion and tower.</summary>
    public static readonly Key[] Attacks = [Key.A, Key.S, Key.D];

    public const Key PowerUp = Key.R, Plant = Key.T, Info = Key.I;

    /// <summary>
    /// What the help texts fill in: {0} the abilities, {1} the power-up, {2}
    /// the attacks, {3} the figures, {4} the plants, {5} what elixir buys.
    /// </summary>
    public static readonly object[] Names = [string.Join(' ', Abilities), PowerUp, string.Join(' ', Attacks), Info, "1 2 3", ItemBuyIngamePanel.All];

    /// <summary>While the menu or a question lies over the match, keys command nothing in it.</summary>
    public static bool WentDown(Key key) => Input.WentDown(key) && IsFree;
    public static bool IsDown(Key key) => Input.IsDown(key) && IsFree;
    static bool IsFree => InGameUtils.GetInGameGUI() is not { IsMenuOpen: true };
}

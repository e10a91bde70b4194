using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The keys of the own hero: what the match listens to, its buttons show and its help says.</summary>
public static class ActionKeys
{
    /// <summary>By slot, the first ability first.</summary>
    public static readonly Key[] Abilities = [Key.Q, Key.W, Key.E];

    public const Key PowerUp = Key.R, Plant = Key.T;

    /// <summary>What the help texts fill in: {0} the abilities, {1} the power-up.</summary>
    public static readonly object[] Names = [string.Join(' ', Abilities), PowerUp];
}

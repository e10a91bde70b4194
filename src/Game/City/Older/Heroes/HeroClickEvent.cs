using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A tile of the older hero choice: a tap takes what it shows, a long press describes it.</summary>
public abstract class ChoiceClickEvent : HeldHover
{
    // ---- set with the tile
    public required ChooseHeroPanel chooseHeroPanel;

    protected override float Patience => 0.5f;

    /// <summary>What stands in the box beside the tile.</summary>
    protected abstract (string Title, string Text) Description { get; }

    public override void ShowHover() => chooseHeroPanel.Describe(Element, Description.Title, Description.Text);
    public override void HideHover() => chooseHeroPanel.Describe(null, "", "");
}

public sealed class HeroClickEvent : ChoiceClickEvent
{
    // ---- set with the tile
    public GameVars.TypeOfHero typeOfHero;

    protected override (string, string) Description => (Localization.Localize($"hero_{typeOfHero}"),
        string.Join("\n\n", Enumerable.Range(0, 3).Select(weapon =>
            $"{HeroDescription.getHeroWeaponName(typeOfHero, weapon)}: [ffffff]{HeroDescription.getHeroWeaponDescription(typeOfHero, weapon)}[-]")));

    protected override void Click()
    {
        chooseHeroPanel.heroSelectRequest(typeOfHero);
        SoundManager.PlayOneOf($"voice_{typeOfHero}_begin");
    }
}

public sealed class ItemClickEvent : ChoiceClickEvent
{
    // ---- set with the tile
    public GameVars.LobbyAbility superPower;

    protected override (string, string) Description =>
        (HeroDescription.getHeroLobyPowerName(superPower), $"[ffffff]{HeroDescription.getHeroLobyPowerDescription(superPower)}[-]");
    protected override void Click() => chooseHeroPanel.selectSuperPower(superPower);
}

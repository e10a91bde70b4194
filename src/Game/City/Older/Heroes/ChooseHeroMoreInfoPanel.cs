using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The figures of the hero on a card. Without one it stays away.</summary>
public sealed class ChooseHeroMoreInfoPanel : Element
{
    readonly ChooseHeroCard chooseHeroCard;
    readonly HeroFigures figures = new(Theme.Body with { Size = 16 }) { Dock = Dock.TopStrip };

    public ChooseHeroMoreInfoPanel(ChooseHeroCard card)
    {
        chooseHeroCard = card;
        Back = Theme.Plate;
        Padding = (18, 12);
        IsActive = false;
        Children = [figures];
        Clicked = HideHeroParameters;
    }

    public void ShowHeroParameters()
    {
        if (chooseHeroCard.TypeOfSelectedHero == GameVars.TypeOfHero.undefined)
            return;
        SetActive(true);
        figures.Show(chooseHeroCard.TypeOfSelectedHero);
    }

    public void HideHeroParameters() => SetActive(false);
}

using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>Press a hero: his card turns over, and the rest tells about him.</summary>
[Page("Hero cards")]
sealed class HeroCardsPage : Row
{
    static readonly Hero[] shown = [Hero.butcher, Hero.grandma, Hero.joffrey, Hero.cop, Hero.zedu, Hero.amy];

    public HeroCardsPage()
    {
        Dock = Dock.Centre;
        Gap = 14;
        Align = Align.Start;
        var (card, user, story) = (new ChooseHeroCard(), new ChooseHeroUser(), new HeroStoryPanel());
        var (more, weapon) = (new ChooseHeroMoreInfoPanel(card), new ShortWeaponDescriptionUI());
        card.WeaponClicked = (hero, index) => weapon.ShowWeaponDescription(Pictures.Find($"weapon_{hero}_{index}"),
            HeroDescription.getHeroWeaponDescription(hero, index), hero, index);
        ChooseHeroHero[] heroes = [.. shown.Select(_ => new ChooseHeroHero())];
        foreach (var (tile, hero) in heroes.Zip(shown))
            tile.SetHero(hero, Pictures.Hero(hero), Choose);
        heroes[^1].SetHeroLocked(true);
        user.SetPlayerChanges(1, null, Pictures.Find("power_shield"), false, "Pia_22", "Crumbs");
        Children =
        [
            new Column { Gap = 14, Children = [new Grid { Columns = 3, Gap = 8, Cell = new(86), Children = heroes }, user] },
            card,
            new Column
            {
                Width = 420, Gap = 12, Children =
                [
                    new Button { Name = "figures", Icon = Icons.Info, Style = Theme.Cool, Height = 46, Clicked = more.ShowHeroParameters },
                    more,
                    new Button { Name = "story", Icon = Icons.Chat, Style = Theme.Cool, Height = 46, Clicked = story.ShowStory }, story, weapon,
                ],
            },
        ];

        void Choose(Hero hero, int skin)
        {
            foreach (var tile in heroes)
                tile.SetHeroSelected(tile.GetHeroType == hero);
            card.SetCardSelected(Pictures.Find($"face_{hero}_skin_{skin}"), hero, 0.1f);
            card.SetHeroParameters(hero);
            if (more.IsActive)
                more.ShowHeroParameters();
            story.SetHeroStory(hero);
            user.SetPlayerChanges(1, Pictures.Hero(hero), null, false, "Pia_22", "Crumbs");
        }
    }
}

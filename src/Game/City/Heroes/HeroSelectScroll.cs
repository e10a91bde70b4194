using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>The account's heroes below each other, for whoever has no room for a grid. Above them may stand a way to all of them.</summary>
public sealed class HeroSelectScroll : Column
{
    const float padding = 5, size = 125;

    readonly Scroll scroll;
    readonly Column heroSelectButtonsContainer;
    readonly Button allHerosButton;
    readonly List<HeroSelectButtonScroll> heroButtonList = [];

    public HeroSelectScroll()
    {
        (Width, Gap) = (size + 4 * padding, 8);
        Children =
        [
            new Button { Name = "all heroes", Icon = Icons.Up, Height = 44, Style = Theme.Cool, IsActive = false }.As(out allHerosButton),
            new Scroll { Grow = 1, Content = new Column { Gap = padding, Padding = padding }.As(out heroSelectButtonsContainer) }.As(out scroll),
        ];
    }

    /// <summary>A press chooses a hero, a second one is the last word; the button above begins anew.</summary>
    [Page("Hero scroll")]
    static Element Example()
    {
        var (list, chosen) = (new HeroSelectScroll { Height = 560 }, Hero.undefined);
        list.SetButton(show: true, Begin);
        Begin();
        return list;

        void Begin()
        {
            list.DestroyAll();
            list.Inicalize([Hero.cop, Hero.grandma, Hero.butcher, Hero.amy, Hero.zedu, Hero.thief], Choose);
            list.SetSelected(Hero.grandma, mine: false);
            list.SetHeroOwned(Hero.cop, owned: true, free: false, sale: 0, toGray: true);
            list.SetHeroOwned(Hero.butcher, owned: false, free: false, sale: 12.5f, toGray: true);
            list.SetHeroOwned(Hero.amy, owned: false, free: true, sale: 0, toGray: true);
        }

        void Choose(Hero hero)
        {
            list.UnlockAll();
            list.SetSelected(hero, mine: true);
            list.ScrollToHero(hero);
            if (chosen == hero)
            {
                list.SetLocked(hero);
                list.DisableAll(hero);
            }
            chosen = hero;
        }
    }

    /// <summary>Once, until all of them are taken away again.</summary>
    public void Inicalize(IEnumerable<Hero> heroes, Action<Hero> buttonClickCallback)
    {
        if (heroButtonList.Count > 0)
            return;
        heroButtonList.AddRange(heroes.Select(hero => new HeroSelectButtonScroll(hero, () => buttonClickCallback(hero)) { Size = new(size) }));
        heroSelectButtonsContainer.Children = [.. heroButtonList];
    }

    public void SetButton(bool show, Action? callback)
    {
        allHerosButton.SetActive(show);
        allHerosButton.Clicked = callback;
    }

    HeroSelectButtonScroll? Find(Hero hero) => heroButtonList.Find(button => button.hero == hero);

    public void SetSelected(Hero hero, bool mine) => Find(hero)?.SetSelected(selected: true, mine);
    public void SetLocked(Hero hero) => Find(hero)?.SetLocked();
    public void SetHeroOwned(Hero hero, bool owned, bool free, float sale, bool toGray) => Find(hero)?.SetHeroOwned(owned, free, sale, toGray);
    public void UnlockAll() => heroButtonList.ForEach(button => button.SetSelected(selected: false, mine: false));
    public void DisableAll(Hero excepted) => heroButtonList.FindAll(button => button.hero != excepted).ForEach(button => button.DisableButton());

    public void DestroyAll()
    {
        heroButtonList.ForEach(button => button.DestroyNow());
        heroButtonList.Clear();
    }

    /// <summary>Until he stands at the top.</summary>
    public void ScrollToHero(Hero hero)
    {
        var most = heroSelectButtonsContainer.Height - scroll.Height;
        if (most > 0)
            scroll.Place = new(0, 1 - heroButtonList.FindIndex(button => button.hero == hero) * (size + padding) / most);
    }
}

using Ruckus.Engine;
using Hero = Ruckus.Game.GameVars.TypeOfHero;

namespace Ruckus.Game;

/// <summary>One of three heroes is a present for a new player. Whoever stands in the middle speaks for himself.</summary>
public sealed class ChooseFreeHeroPanel : FullPanel
{
    static readonly Hero[] usual = [Hero.butcher, Hero.grandma, Hero.fisherman];
    static readonly Surface bubble = new() { Fill = 0xFBF4E2, FillBelow = 0xEFE3C8, Corner = 20, Shadow = 10, ShadowDrop = 4 };

    readonly IReadOnlyList<Hero> heroes;
    readonly Carousel row;
    readonly Label heroName, heroType;
    readonly Element bubbleDialog;
    readonly Button choose;

    public ChooseFreeHeroPanel() : this(usual) { }

    ChooseFreeHeroPanel(IReadOnlyList<Hero> offered) : base("choose hero", TutorialChooseHeroPanel.sky)
    {
        heroes = offered;
        Children =
        [
            .. TutorialChooseHeroPanel.Question,
            new Carousel([.. offered.Select(hero => new Element
            {
                Name = $"{hero}", Size = new(360, 400), Children = [new Image(Pictures.Find($"toy_{hero}_skin_0")) { Dock = Dock.Fill, PassesPointer = true }],
            })], offered.Count / 2, 330) { Dock = Dock.Fill, Margin = (0, 190, 0, 170) }.As(out row),
            new Element { Dock = Dock.TopCentre, Position = new(0, -118), Size = new(460, 74), PassesPointer = true }.As(out bubbleDialog),
            new Column
            {
                Dock = Dock.BottomCentre, Position = new(0, 28), Gap = 6, Align = Align.Centre, Children =
                [
                    new Label
                    {
                        Width = 500, Height = 40, Align = Align.Centre, Fits = true, Overflow = Overflow.Run, Style = Theme.Title with { Size = 32 },
                    }.As(out heroName),
                    new Label { Style = Theme.Body with { Colour = 0xFFD36E, Weight = Weight.Black } }.As(out heroType),
                    new Button
                    {
                        Name = "choose", Key = "choose", MinSize = new(260, 64), Style = Theme.Key with { Text = Theme.Key.Text with { Size = 27 } },
                        Clicked = Choose,
                    }.As(out choose),
                ],
            },
            new Button
            {
                Name = "later", Dock = Dock.TopRight, Position = new(-24, -14), Size = new(60, 54), Icon = Icons.Close,
                Style = Theme.Quiet.ForIcon with { IconSize = 24 }, Sound = SoundType.GLOBAL_CLOSE_BUTTON_CLICK, Clicked = Dismiss,
            }.As(out var later),
        ];
        later.Add<PressedByEscape>();
        row.Started = () => bubbleDialog.Children = [];
        row.Rested = Speak;
        Speak(row.Chosen);
    }

    [Page("Choose a hero")] static ChooseFreeHeroPanel Example() => new();

    /// <summary>Until he has chosen.</summary>
    public static bool IsOffered => TutorialChooseHeroPanel.Offered.Length > 0;

    public static void Open() => GuiOrganize.instance.OrNull()?.Put(new ChooseFreeHeroPanel(TutorialChooseHeroPanel.Offered));

    void Speak(int number)
    {
        (heroName.Key, heroType.Key) = ($"hero_{heroes[number]}", $"role_{HeroStatsUtils.GetHeroRole(heroes[number])}");
        bubbleDialog.Children =
        [
            new Label
            {
                Key = $"{heroes[number]}_says", Dock = Dock.Centre, MaxSize = new(460, 74), Padding = (20, 10), Align = Align.Centre, Back = bubble,
                Style = Theme.OnPaper with { Size = 19, Weight = Weight.Black },
            },
        ];
        bubbleDialog.Children[0].PopIn();
    }

    void Choose()
    {
        var hero = heroes[row.Chosen];
        Log.Info($"HERO CHOSEN {hero}");
        var record = AccountUserLoginData.Instance.Record;
        var before = record.fake_hero;
        Deal.Make(new ChooseFirstHero { heroID = $"{hero}" }, 0, UICoinHandler.CurrencyType.soft, choose, answer =>
        {
            TutorialChooseHeroPanel.Welcome(hero, answer);
            if (this != null)
                Dismiss();
            HeroShopPanel.Shown = hero;
            GuiOrganize.Open<HeroShopPanel>()?.ShowAnew();
        }, isChosen => record.fake_hero = isChosen ? $"{hero}" : before);
    }
}

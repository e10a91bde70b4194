using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The fifteen heroes, what the chosen one can do, and one button.</summary>
[Page]
sealed class TitleScreen : Element
{
    const float tile = 96;

    /// <summary>Those who can do everything stand first.</summary>
    static readonly GameVars.TypeOfHero[] heroes =
    [
        .. (GameVars.TypeOfHero[])[GameVars.TypeOfHero.cop, GameVars.TypeOfHero.grandma, GameVars.TypeOfHero.butcher],
        .. Enum.GetValues<GameVars.TypeOfHero>().Where(hero => hero is not (GameVars.TypeOfHero.cop or GameVars.TypeOfHero.grandma or GameVars.TypeOfHero.butcher or GameVars.TypeOfHero.undefined)),
    ];

    static readonly Surface frame = new() { Fill = Theme.Ground.With(0.9f), Corner = 20, Shadow = 8, ShadowDrop = 3 }, chosenFrame = frame with { Fill = Theme.Gold };

    readonly Dictionary<GameVars.TypeOfHero, Button> tiles = [];
    readonly Image portrait;
    readonly Label name;
    readonly Ability first, second;

    /// <summary>The hero that the player chose last.</summary>
    internal static GameVars.TypeOfHero Chosen =>
        Enum.TryParse<GameVars.TypeOfHero>(PrefManager.GetSelectedHero(), out var hero) && heroes.Contains(hero) ? hero : heroes[0];

    /// <summary>Told at once of the one who is chosen already.</summary>
    public Action<GameVars.TypeOfHero>? HeroChosen
    {
        get;
        init
        {
            field = value;
            value?.Invoke(Chosen);
        }
    }

    public TitleScreen()
    {
        Dock = Dock.Fill;
        Children =
        [
            new Element { Dock = Dock.LeftStrip, Width = 700, PassesPointer = true, Back = new() { Fill = Theme.Ground.With(0.72f), FillBelow = Theme.Ground.With(0), IsSideways = true, Corner = 0 } },
            new Column
            {
                Dock = Dock.Left, Position = new(48, 0), Gap = 22, Align = Align.Start,
                Children =
                [
                    new Column
                    {
                        Align = Align.Start,
                        Children =
                        [
                            new Label("Ruckus") { Style = Theme.Title with { Size = 92, Colour = 0xFFD36E, LineHeight = 1 } },
                            new Label { Key = "tagline", Style = Theme.Heading with { Size = 22, Outline = 0.08f }, MaxSize = new(560, 60) },
                        ],
                    }.As(out var logo),
                    new Grid { Columns = 5, Gap = 10, Cell = new(tile), Children = [.. heroes.Select(Tile)] }.As(out var grid),
                ],
            },
            new Column
            {
                Dock = Dock.Right, Position = new(-56, -6), Width = 350, Gap = 18, Align = Align.Centre,
                Children =
                [
                    new Column
                    {
                        Width = 350, Padding = (22, 20), Gap = 8, Align = Align.Centre, Back = Theme.Panel,
                        Children =
                        [
                            new Image { Size = new(160), Corner = 26 }.As(out portrait),
                            new Label { Style = Theme.Title with { Size = 32 }, Width = 306, Align = Align.Centre, Fits = true, Overflow = Overflow.Run }.As(out name),
                            new Ability().As(out first), new Ability().As(out second), new PowerChoice(),
                        ],
                    }.As(out var card),
                    new Button { Name = "play", Key = "play", Icon = Icons.Play, Size = new(350, 88), Style = Theme.Key with { Text = Theme.Key.Text with { Size = 36 }, IconSize = 34 }, Sound = SoundType.MAIN_CLICK_START_BATTLE, Clicked = Title.Play }.As(out var play),
                    new Button { Name = "rooms", Key = "rooms", Icon = Icons.Friends, Size = new(350, 46), Style = Theme.Quiet, Clicked = OpenRooms, IsActive = ClientNetworkManagerNew.Instance is not null },
                ],
            },
            new Settings { Dock = Dock.TopRight, Position = new(-16, -14) },
        ];
        Choose(Chosen);
        foreach (var (index, part) in ((Element[])[logo, grid, card, play]).Index())
            part.PopIn(index * 0.07f);
    }

    /// <summary>Friends meet in rooms of their own.</summary>
    void OpenRooms()
    {
        if (ClientNetworkManagerNew.Instance.OrNull() is { lobbyCommunicator.connectedToLobby: true } hub)
            Canvas!.Put(new RoomsPanel(hub));
    }

    Button Tile(GameVars.TypeOfHero hero) => tiles[hero] = new Button
    {
        Name = hero.ToString(), Back = frame, Sound = SoundType.HERO_CLICK_USE_HERO, Clicked = () => Choose(hero),
        Children = [new Image(Pictures.Hero(hero)) { Dock = Dock.Fill, Margin = 5, Corner = 16, PassesPointer = true }],
    };

    void Choose(GameVars.TypeOfHero hero)
    {
        tiles[Chosen].Back = frame;
        tiles[hero].Back = chosenFrame;
        PrefManager.SetSelectedHero(hero);
        HeroChosen?.Invoke(hero);
        (portrait.Sprite, name.Key) = (Pictures.Hero(hero), $"hero_{hero}");
        first.Show(hero, 1);
        second.Show(hero, 2);
        portrait.Animate(Theme.Pop, t => portrait.Scale = new Vector2(0.9f + 0.1f * t), Ease.Overshoot);
    }

    /// <summary>One line about an ability, with its picture.</summary>
    sealed class Ability : Row
    {
        readonly Image picture;
        readonly Label text;

        public Ability()
        {
            (Width, Gap) = (306, 12);
            Children = [new Image { Size = new(46), Corner = 12 }.As(out picture), new Label { Width = 248, Height = 46, Style = Theme.Body with { Size = 16 }, Fits = true }.As(out text)];
        }

        public void Show(GameVars.TypeOfHero hero, int slot) => (picture.Sprite, text.Key) = (Pictures.Find($"weapon_{hero}_{slot}"), $"about_{hero}_{slot}");
    }

    /// <summary>Opens what is only needed once.</summary>
    sealed class Settings : Column
    {
        public Settings()
        {
            (Gap, Align) = (8, Align.End);
            var panel = new Element { Back = Theme.Panel, Padding = (22, 18), Children = [new Column { Width = 340, Gap = 10, Children = [new SoundAndLanguage(), new PictureSettings()] }], IsActive = false };
            panel.Add<ClosedByEscape>();
            Children =
            [
                new Row
                {
                    Gap = 8,
                    Children =
                    [
                        new Button
                        {
                            Name = "settings", Size = new(48, 44), Style = Theme.Quiet with { IconSize = 24 }, Icon = Icons.Gear,
                            Clicked = () =>
                            {
                                panel.SetActive(!panel.IsActive);
                                panel.PopIn();
                            },
                        },
                        new Button { Size = new(48, 44), Style = Theme.Quiet with { IconSize = 20 }, Icon = Icons.Close, Clicked = Application.Quit },
                    ],
                },
                panel,
            ];
        }
    }
}

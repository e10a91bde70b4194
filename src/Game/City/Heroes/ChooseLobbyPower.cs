using Ruckus.Engine;
using Power = Ruckus.Game.GameVars.LobbyAbility;

namespace Ruckus.Game;

/// <summary>One of the powers on its pedestal. The one that comes along stands in the light, on gold, and is larger than the others.</summary>
public sealed class ChooseLobbyPower : Element
{
    public const float Tall = 596;

    const float waits = 0.8f;

    static readonly Surface
        full = new() { Fill = 0xFFE07A, FillBelow = 0xF0A030, Corner = 6, Edge = 0xFFF4C8, EdgeWidth = 1.5f },
        empty = new() { Fill = 0x1C1930, Corner = 6, Edge = 0x6A5CA0, EdgeWidth = 1.5f };

    readonly Element light, here;
    readonly Image stone, thing;
    readonly Button equip;
    readonly Row marks = new() { Dock = Dock.TopCentre, Position = new(0, -414), Gap = 4, PassesPointer = true };

    /// <param name="wide">As much room as it has.</param>
    /// <param name="choose">The player takes it along.</param>
    /// <param name="raise">He wants to see what it takes to raise it.</param>
    public ChooseLobbyPower(Power power, float wide, Action<Power> choose, Action<Power> raise)
    {
        (Power, Name, Dock, Pivot, Size) = (power, $"card {power}", Dock.Left, new(0.5f, 0.5f), new(wide, Tall));
        Children =
        [
            Light().As(out light),
            Pedestal("stone", -226, 280).As(out stone),
            new Shade(170) { Dock = Dock.TopCentre, Position = new(0, -260) },
            new Image(Pictures.Find($"power_{power}"))
            {
                Name = $"about {power}", Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, -284), Size = new(276), Clicked = () =>
                {
                    SoundManager.PlaySound(SoundType.GLOBAL_CLICK_INFO_BUTTON);
                    LobbyPowersInfoPanel.SetUp(power, choose, power == PowerChoice.Chosen);
                },
            }.As(out thing),
            new Label
            {
                Key = $"{power}Name", Dock = Dock.TopCentre, Position = new(0, -366), Width = wide - 20, Height = 44, Align = Align.Centre,
                Fits = true, Overflow = Overflow.Run, PassesPointer = true, Style = Theme.Title with { Size = 34, LineHeight = 1.1f }
            },
            marks,
            new Label
            {
                Key = $"{power}Description", Dock = Dock.TopCentre, Position = new(0, -438), Width = 280, Height = 50, Align = Align.Centre,
                Fits = true, PassesPointer = true, Style = Theme.Body with { Size = 19, LineHeight = 1.15f }
            },
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, 24), Gap = 8, Children =
                [
                    new Button
                    {
                        Name = $"equip {power}", Key = "power_equip", Size = new(wide - 116, 66), Style = Theme.Positive, Sound = SoundType.BATTLE_SPELL_CLICK_EQUIP,
                        Clicked = () => choose(power)
                    }.As(out equip),
                    WithYou(wide - 116).As(out here),
                    new Button
                    {
                        Name = $"raise {power}", Size = new(66), Icon = Icons.Up, Style = Theme.Cool.ForIcon with { IconSize = 30 }, Clicked = () => raise(power)
                    }.Explained("power_raise"),
                ],
            },
        ];
    }

    public Power Power { get; }

    /// <summary>Light and gold go to whichever comes along.</summary>
    public void Show(bool isChosen)
    {
        light.SetActive(isChosen);
        here.SetActive(isChosen);
        stone.SetActive(!isChosen);
        equip.SetActive(!isChosen);
        thing.Scale = new(isChosen ? 1 : waits);
    }

    /// <summary>A mark for each level that there is.</summary>
    public void ShowLevel(int level, int most)
    {
        const float room = 210;
        marks.Children =
        [
            .. Enumerable.Range(0, most).Select(number => new Element { Size = new(room / most - marks.Gap, 14), Back = number < level ? full : empty })
        ];
    }

    static Element Light() => new()
    {
        Dock = Dock.Fill, PassesPointer = true, Children =
        [
            new Rays { Dock = Dock.TopCentre, Position = new(0, 86), Size = new(540), Colour = new Colour(1, 0.86f, 0.5f, 0.6f) },
            Pedestal("gold", -218, 322),
            new Sparks { Dock = Dock.TopCentre, Position = new(0, -20), Size = new(260, 240), Rate = 7, SparkSize = 17 },
        ],
    };

    static Image Pedestal(string kind, float high, float wide) => new(Pictures.Find($"toy_pedestal_{kind}"))
    {
        Dock = Dock.TopCentre, Position = new(0, high), Size = new(wide, wide * 0.476f), PassesPointer = true
    };

    static Row WithYou(float wide) => new()
    {
        Size = new(wide, 66), Gap = 8, Along = Align.Centre, PassesPointer = true, Children =
        [
            new Image(Icons.Check) { Size = new(30), Tint = 0xFFD86E },
            new Label
            {
                Key = "power_equipped", MaxSize = new(wide - 38, 40), Fits = true, Overflow = Overflow.Run,
                Style = Theme.Heading with { Size = 24, Colour = 0xFFD86E, Outline = 0.08f }
            },
        ],
    };
}

using System.Numerics;
using Ruckus.Engine;
using Kind = Ruckus.Game.HeroStatsUtils.TableParamType;

namespace Ruckus.Game;

/// <summary>
/// Everything about one weapon of a hero, beside its picture while the pointer rests there: what it does, its values by level, and of what kind it is.
/// Plants are described in the same way.
/// </summary>
public sealed class ShopWeaponInfoPanel : Pane
{
    const float wide = 430, edge = 8, apart = 10;
    const int signsInRow = 3;

    readonly Column box;

    /// <summary>Whoever leaves it has read enough: what is described, or the row that it stands in.</summary>
    Element? thing;

    ShopWeaponInfoPanel() : base("weapon")
    {
        Dock = Dock.Fill;
        Order = Theme.OverAll;
        PassesPointer = true;
        IsActive = false;
        Children = [new Column { Dock = Dock.BottomLeft, Width = wide, Back = Theme.Popup, Padding = (18, 12, 18, 14), Gap = 8 }.As(out box)];
        EachFrame(Watch);
    }

    [Page("Weapon")]
    static Element Example() => new Column { Children = [.. Facts(GameVars.TypeOfHero.hipster, 2)], Width = wide, Back = Theme.Popup, Padding = 18, Gap = 8 };

    static ShopWeaponInfoPanel On(Canvas canvas) => canvas.Children.OfType<ShopWeaponInfoPanel>().FirstOrDefault() ?? canvas.Put(new ShopWeaponInfoPanel());

    /// <param name="row">That the picture is a part of, and that tells as much.</param>
    internal static void ShowWeaponInfo(ShopWeaponDescriptionButton of, Row? row = null) => Show(of, row ?? (Element)of, Facts(of.Hero, of.IndexNumber));

    internal static void ShowPlantInfo(ShopPlantDescriptionButton of) => Show(of, of, Head($"{of.PlantType}", Localization.Localize($"{of.PlantType}Description")));

    static void Show(Element picture, Element thing, Element[] facts)
    {
        var panel = On(picture.Canvas!);
        (panel.thing, panel.box.Children) = (thing, facts);
        panel.SetActive(true);
        panel.PlaceBy(picture);
        panel.box.RiseIn();
    }

    /// <summary>At the left of the picture. Where there is no room it stands above, for what lies at the right is often the next thing to look at.</summary>
    void PlaceBy(Element picture)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        picture.Corners(corners);
        var (low, high) = (FromScreen(Vector2.Min(corners[0], corners[2])) - Area.Min, FromScreen(Vector2.Max(corners[0], corners[2])) - Area.Min);
        var left = low.X - apart - wide;
        var top = Math.Max(edge, Height - box.Height - edge);
        box.Position = left >= edge ? new(left, Math.Clamp(high.Y - box.Height, edge, top))
            : high.Y + apart <= top ? new(Math.Max(edge, low.X), high.Y + apart)
            : new(high.X + apart, top);
    }

    /// <summary>In figures that hold at the beginning of a match, without what mastery and gear add.</summary>
    static Element[] Facts(GameVars.TypeOfHero hero, int index)
    {
        var weapon = new HeroWeaponsStats(hero).weapons[index];
        return
        [
            .. Head(NameOf(hero, index), About(hero, index)),
            new Column
            {
                Back = Theme.Well, Padding = (12, 8), Gap = 4, IsActive = weapon.tableParams.Count > 0,
                Children = [.. weapon.tableParams.Select(Row)],
            },
            .. weapon.tags.Chunk(signsInRow).Select(some => new Row { Gap = 6, Children = [.. some.Select(Sign)] }),
        ];
    }

    static Element[] Head(string name, string about) =>
    [
        new Label { Key = name, Style = Theme.Heading with { Size = 21 } }, new Label { Key = "weapon_info_description_label", Style = Theme.Small },
        new Label(about) { Style = Theme.Body with { Size = 16, Colour = Theme.Soft } },
    ];

    internal static string NameOf(GameVars.TypeOfHero hero, int index) => index == 0 ? "basic_shot_label" : $"{hero}_{index}";

    /// <summary>What the weapon does, with the hero's own figures in it.</summary>
    internal static string About(GameVars.TypeOfHero hero, int index) => HeroToolTipsParser.Parse(hero, index,
        Localization.Localize(index == 0 ? "basic_shot_text" : $"{hero}_{index}_text"), heroLevel: 1, weaponLevel: 1, ingameGui: false, itemBonus: 0,
        masteryCurrentPower: 0);

    static Row Row(TableWeaponParam row) => new()
    {
        Gap = 6, Children =
        [
            new Label
            {
                Key = $"weapon_{row.name.ToLowerInvariant()}", Grow = 1, Height = 22, Fits = true, Overflow = Overflow.Run,
                Style = Theme.Body with { Size = 16 }
            },
            .. row.paramValues.Select(value => new Label(Write(value, row.type))
            {
                Width = 62, Height = 22, Align = Align.End, Fits = true, Overflow = Overflow.Run, Style = Theme.Number with { Size = 16 },
            }),
        ],
    };

    internal static string Write(float value, Kind type) => type switch
    {
        Kind.INT => $"{MathF.Round(value)}",
        Kind.PERCENTAGE => Localization.Number(value * 100, "G7") + "%",
        _ => Localization.Number(value, "N2"),
    };

    static Label Sign(HeroStatsUtils.WeaponTags tag) => new()
    {
        Key = $"tag_{tag}", Back = new() { Fill = HeroStatsUtils.GetTagColor(tag), Corner = 10 }, Padding = (10, 3), Overflow = Overflow.Run,
        Style = Theme.Body with { Size = 15, Weight = Weight.Black },
    };

    void Hide() => (thing, IsActive) = (null, false);

    void Watch()
    {
        if (thing is not { IsDestroyed: false, IsSeen: true } known || !known.Holds(Pointers.Of(0).Position))
            Hide();
    }
}

/// <summary>The picture of a hero's weapon. Whoever rests there reads all about it.</summary>
public sealed class ShopWeaponDescriptionButton : Button
{
    /// <param name="index">0 for the basic attack, 1 and 2 for the abilities.</param>
    public ShopWeaponDescriptionButton(GameVars.TypeOfHero hero, int index, float size = 60)
    {
        Hero = hero;
        IndexNumber = index;
        Name = $"weapon {index}";
        Size = new(size);
        Back = Theme.Well;
        Children = [new Image(Pictures.Find($"weapon_{hero}_{index}")) { Dock = Dock.Fill, Margin = 3, Corner = 12, PassesPointer = true }];
        Entered = _ => ShopWeaponInfoPanel.ShowWeaponInfo(this);
        Clicked = () => ShopWeaponInfoPanel.ShowWeaponInfo(this);
    }

    internal GameVars.TypeOfHero Hero { get; }
    internal int IndexNumber { get; }

    /// <summary>The picture with words beside it. Whoever rests on these reads as much.</summary>
    internal static Row Beside(Label about, GameVars.TypeOfHero hero, int index, float size)
    {
        var picture = new ShopWeaponDescriptionButton(hero, index, size) { PassesPointer = true };
        var row = new Row { Gap = 12, Children = [picture, about] };
        row.Entered = _ => ShopWeaponInfoPanel.ShowWeaponInfo(picture, row);
        row.Clicked = () => ShopWeaponInfoPanel.ShowWeaponInfo(picture, row);
        return row;
    }
}

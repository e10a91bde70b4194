using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What a tip is about, set up from the game's own toys. Some of them hop, so that nothing is ever still while one waits.</summary>
sealed class Diorama : Element
{
    static readonly Surface
        sky = new() { Fill = 0x8CCBF2, FillBelow = 0xE0F2F4, Corner = 12 }, hill = new() { Fill = 0x8CCB5C, FillBelow = 0x64A848, Corner = 12 },
        heat = new() { Fill = 0xFF9A3C, FillBelow = 0xD8401E, Corner = 12 };

    /// <summary>Figures of each tip from left to right: how large, and whether they hop.</summary>
    static readonly Dictionary<GameTipsLoading.TypeOfTips, (string Figure, float Size, bool Hops)[]> scenes = new()
    {
        [GameTipsLoading.TypeOfTips.map] = [("minion1", 54, true), ("minion2", 54, true), ("minion3", 58, true),
            ("tower0", 90, false), ("mainbase", 112, false)],
        [GameTipsLoading.TypeOfTips.bomb] = [("cop_skin_0", 118, false), ("bomb", 78, true), ("thief_skin_0", 118, true)],
        [GameTipsLoading.TypeOfTips.plants] = [("plant_range", 104, true), ("plant_health", 92, true), ("plant_vulcano", 108, true)],
        [GameTipsLoading.TypeOfTips.lava] = [("grandma_skin_0", 122, true), ("barrel", 70, false), ("butcher_skin_0", 122, true)],
        [GameTipsLoading.TypeOfTips.bigBoss] = [("minion1", 66, true), ("miniBoss", 150, true), ("minion2", 66, true)],
        [GameTipsLoading.TypeOfTips.powerUp] = [("ninja_skin_0", 118, true), ("powerup_box", 92, true), ("amy_skin_0", 118, true)],
        [GameTipsLoading.TypeOfTips.guardians] = [("cop_skin_0", 112, false), ("coin", 60, true), ("goldGuardian", 128, true)],
    };

    public Diorama()
    {
        Clips = true;
        EachFrame(Hop);
    }

    public void Show(GameTipsLoading.TypeOfTips kind)
    {
        Clear();
        Back = sky;
        var figures = scenes[kind];
        Children =
        [
            new Element { Dock = Dock.BottomStrip, Height = 46, Back = kind == GameTipsLoading.TypeOfTips.lava ? heat : hill },
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, 10), Gap = -6, Align = Align.End,
                Children = [.. figures.Select(figure => new Element { Name = figure.Hops ? "hops" : "", Size = new(figure.Size),
                    Children = [new Image(Pictures.Find($"toy_{figure.Figure}")) { Dock = Dock.Fill }] })],
            },
        ];
    }

    void Hop()
    {
        if (Children.Count < 2)
            return;
        foreach (var (number, place) in Children[1].Children.Index())
            if (place.Name == "hops")
                place.Children[0].Position = new(0, 9 * MathF.Abs(MathF.Sin((float)Clock.Real * 5 + number * 1.1f)));
    }
}

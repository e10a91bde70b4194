using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A unit's mark on the minimap.</summary>
public class SimpleIconOnMiniMap : Element
{
    protected Colour colour = Theme.Paper;

    public SimpleIconOnMiniMap(float size) => (Size, PassesPointer) = (new(size, size), true);

    public virtual void SetTeam(GameVars.GameTeam team) => colour = InGameUtils.GetIconColor(team, own: false);
    public void Turn(float mapAngle, float scale) => (Angle, Scale) = (mapAngle, new(scale, scale));
    public void Place(Vector2 onMap) => Position = onMap;

    protected override void Paint(Brush brush) =>
        brush.Surface(new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y), Dot, colour);

    protected static readonly Surface Dot = new() { EdgeWidth = 1.5f, Edge = Theme.Ground, Corner = 100 };
}

/// <summary>A building, square. Rings close in on it when an attack begins, and it glows as long as the blows keep coming.</summary>
public sealed class TowerIconOnMiniMap(float size) : SimpleIconOnMiniMap(size)
{
    const float warningDuration = 2, ringsAgain = 1.2f, larger = 1.6f;

    static readonly Surface square = new() { EdgeWidth = 1.5f, Edge = Theme.Ground, Corner = 2 },
        ownHall = new() { Fill = 0xFF4A36, Edge = Colour.White, EdgeWidth = 2.5f, Corner = 4 };

    double attackedSince = double.NegativeInfinity, lastHit = double.NegativeInfinity;
    ObjectActor? shown;

    public void RegisterEvents(ObjectActor building)
    {
        shown = building;
        building.OnUnderAttack += UnderAttack;
    }

    void UnderAttack(ObjectActor building)
    {
        if (Clock.Now - lastHit > warningDuration)
            attackedSince = Clock.Now;
        lastHit = Clock.Now;
    }

    protected override void Paint(Brush brush)
    {
        var since = Clock.Now - attackedSince;
        var isStruck = Clock.Now - lastHit < warningDuration;
        if (isStruck && shown is MainBase && shown.gameTeam == GameVars.gameTeam)
        {
            // Nobody may overlook this one: the rings don't stop.
            ClosingRings.Paint(brush, since % ringsAgain, Theme.TeamRed);
            var side = Size.X * (larger + 0.2f * MathF.Sin((float)Clock.Now * 9));
            brush.Surface(new(-side / 2, -side / 2, side, side), ownHall, Colour.White);
            return;
        }
        ClosingRings.Paint(brush, since, Theme.TeamRed);
        var glow = isStruck ? 0.5f + 0.5f * MathF.Sin((float)Clock.Now * 9) : 0;
        brush.Surface(new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y), square, colour.Lighter(glow * 0.8f));
    }
}

/// <summary>A fountain: the ring around its heart is what it has left to give.</summary>
public sealed class HealOnMiniMap : SimpleIconOnMiniMap
{
    float fill = 1;

    public HealOnMiniMap() : base(17) => Children = [new Image(Icons.Heart) { Size = new(9), PassesPointer = true }];

    public void SetFill(float share) => fill = Math.Clamp(share, 0, 1);

    protected override void Paint(Brush brush)
    {
        brush.Surface(Area, Dot, Theme.Ground);
        brush.Arc(System.Numerics.Vector2.Zero, Size.X / 2 - 2, 2.5f, 0, 360 * fill, InGameUtils.GetHealIconColor());
    }
}

/// <summary>A creature, which may follow a side.</summary>
public sealed class NPCOnMiniMap(float size) : SimpleIconOnMiniMap(size)
{
    public override void SetTeam(GameVars.GameTeam team) => colour = InGameUtils.GetNPCIconColor(team);
}

/// <summary>A hero's face in a ring of its side; the own hero has a colour of his own.</summary>
public sealed class HeroIconOnMiniMap : SimpleIconOnMiniMap
{
    readonly Image face;

    public HeroIconOnMiniMap() : base(24) =>
        Children = [new Image { Dock = Dock.Fill, Margin = 3.5f, Corner = 9 }.As(out face)];

    public void SetHero(GameVars.TypeOfHero hero, GameVars.GameTeam team, bool own)
    {
        face.Sprite = Pictures.Hero(hero);
        colour = InGameUtils.GetIconColor(team, own);
    }
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A unit's mark on the minimap.</summary>
public class SimpleIconOnMiniMap : Element
{
    protected Colour colour = Theme.Paper;

    public SimpleIconOnMiniMap(float size) => (Size, PassesPointer) = (new(size, size), true);

    public virtual void SetTeam(GameVars.GameTeam team) => colour = TeamColours.Of(team);
    public void Turn(float mapAngle, float scale) => (Angle, Scale) = (mapAngle, new(scale, scale));
    public void Place(Vector2 onMap) => Position = onMap;

    protected override void Paint(Brush brush) =>
        brush.Surface(new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y), Dot with { Corner = Size.X / 2 }, colour);

    protected static readonly Surface Dot = new() { EdgeWidth = 1.5f, Edge = Theme.Ground };
}

/// <summary>Square, and crossed out once it has fallen.</summary>
public sealed class BuildingIconOnMiniMap(float size) : SimpleIconOnMiniMap(size)
{
    protected override void Paint(Brush brush) => brush.Surface(new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y), Dot with { Corner = 2 }, colour);
}

/// <summary>A hero's face in a ring of its side; the own hero's ring is gold.</summary>
public sealed class HeroIconOnMiniMap : SimpleIconOnMiniMap
{
    readonly Image face;

    public HeroIconOnMiniMap() : base(24) =>
        Children = [new Image { Dock = Dock.Fill, Margin = 3.5f, Corner = 9 }.As(out face)];

    public void SetHero(GameVars.TypeOfHero hero, GameVars.GameTeam team, bool own)
    {
        face.Sprite = Pictures.Hero(hero);
        colour = own ? Theme.Gold : TeamColours.Of(team);
    }
}

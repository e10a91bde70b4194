using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>A town that nobody sees, for tests of what lies over it.</summary>
class Nowhere : ITown
{
    public void Show(GameVars.TypeOfHero hero, int skin, bool isGrey) { }
    public void Gather(IReadOnlyList<(GameVars.TypeOfHero Hero, int Skin)> mates) { }
    public void Look(TownView view, Element? room = null) { }
    public void Approach(CityConstructor.BuildingType building, Element room) { }
    public Vector2? SignOf(CityConstructor.BuildingType building) => null;
    public bool IsSeen { set { } }
}

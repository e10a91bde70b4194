using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>From where the square is seen.</summary>
public enum TownView { Hub, Hero, Pair, Team, Squad, Town, Road }

/// <summary>The town behind the hub's panels, as far as they have a say in it.</summary>
public interface ITown
{
    /// <summary>Puts a hero into the middle of the square.</summary>
    /// <param name="isGrey">Nobody can play with him now.</param>
    void Show(GameVars.TypeOfHero hero, int skin, bool isGrey = false);

    /// <summary>Puts team mates at the player's sides; whoever hasn't chosen yet is a parcel. Nobody clears the square.</summary>
    void Gather(IReadOnlyList<(GameVars.TypeOfHero Hero, int Skin)> mates);

    /// <param name="room">The part of the window that panels leave free; what is looked at stands there.</param>
    void Look(TownView view, Element? room = null);

    /// <summary>A building of the player comes near.</summary>
    void Approach(CityConstructor.BuildingType building, Element room);

    /// <summary>With a flash and a puff of smoke something comes out of its door.</summary>
    void Open(CityConstructor.BuildingType building) { }

    /// <summary>Where a building's sign belongs in the window: its lower edge, over the roof or on the step; null while it lies behind the eye.</summary>
    Vector2? SignOf(CityConstructor.BuildingType building);

    /// <summary>The part of the window in which a building stands on its lot, from the lower left to the upper right; null where nobody sees it.</summary>
    (Vector2 From, Vector2 To)? HouseOf(CityConstructor.BuildingType building) => null;

    /// <summary>Where boxes are opened.</summary>
    IBoxPlace? Boxes => null;

    /// <summary>Where the adventure leads. It is seen with <see cref="TownView.Road"/>.</summary>
    IRoad? Road => null;

    /// <summary>The player's figures for automatic battles. They are seen with <see cref="TownView.Squad"/>.</summary>
    ITeamYard? Squad => null;

    /// <summary>Off while a page covers all of it, so that nobody draws the town in vain.</summary>
    bool IsSeen { set; }
}

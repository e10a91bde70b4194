using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Shows the hub's panels what they ask for on the square.</summary>
sealed class HubTown(TownSquare square) : ITown
{
    /// <summary>Signs hang so far over a roof.</summary>
    const float above = 0.6f;

    string shown = "";

    public void Show(GameVars.TypeOfHero hero, int skin)
    {
        var figure = $"{hero}_skin_{skin}";
        if (shown == figure)
            return;
        shown = figure;
        square.Show(figure);
    }

    public void Look(TownView view, Element? room = null) => square.View.Go(view switch
    {
        TownView.Hero => Shot.Hero,
        TownView.Town => Shot.Town,
        _ => Shot.Hub,
    }, room);

    public void Approach(CityConstructor.BuildingType building, Element room) => square.View.Go(Shot.Of(PlaceOf(building)), room);

    public Vector2? RoofOf(CityConstructor.BuildingType building)
    {
        var roof = PlaceOf(building) + new Vector3(0, Figures.Get(building.ToString()).Height + above, 0);
        var place = square.View.Get<Camera>()!.ToScreen(roof, out var depth);
        return depth > 0 ? place : null;
    }

    public bool IsSeen
    {
        set => square.View.Get<Camera>()!.IsOn = value;
    }

    static Vector3 PlaceOf(CityConstructor.BuildingType building) => Array.Find(TownSquare.Buildings, one => one.Kind == building.ToString()).Place;
}

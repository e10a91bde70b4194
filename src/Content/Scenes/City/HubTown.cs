using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Shows the hub's panels what they ask for on the square.</summary>
sealed class HubTown : ITown
{
    /// <summary>Signs hang so far over a roof, or lie so far before the middle of a house.</summary>
    const float above = 0.6f, before = 5.2f;

    /// <summary>From the middle of a house to the edge of its lot.</summary>
    const float lot = 4.4f;

    /// <summary>At the sides of the middle, the nearest first.</summary>
    static readonly Vector3[] places = [new(-2.15f, 0, 0.5f), new(2.15f, 0, 0.5f), new(-4.1f, 0, 0.1f), new(4.1f, 0, 0.1f)];

    const string parcel = "powerup_box_special";

    readonly TownSquare square;
    readonly BoxPlace middle;
    readonly List<Toy> mates = [];
    (string Figure, bool IsGrey) shown;

    Road? road;
    TeamYard? squad;
    bool isOnRoad, isSeen = true;

    public HubTown(TownSquare square) => (this.square, middle) = (square, new(square, Onlookers));

    public IBoxPlace Boxes => isOnRoad ? road! : middle;

    /// <summary>Built when somebody wants to go there.</summary>
    public IRoad Road => road ??= new();

    public ITeamYard Squad => squad ??= square.Object.Child("team").Add(new TeamYard { Eye = square.View.Get<Camera>()! });

    public void Show(GameVars.TypeOfHero hero, int skin, bool isGrey)
    {
        var figure = $"{hero}_skin_{skin}";
        if (shown == (figure, isGrey))
            return;
        shown = (figure, isGrey);
        square.Show(figure, isGrey);
    }

    public void Gather(IReadOnlyList<(GameVars.TypeOfHero Hero, int Skin)> chosen)
    {
        for (var place = 0; place < places.Length; place++)
        {
            var figure = place >= chosen.Count ? null : chosen[place].Hero == GameVars.TypeOfHero.undefined
                ? parcel : $"{chosen[place].Hero}_skin_{chosen[place].Skin}";
            if (figure is null)
            {
                mates.Skip(place).ToList().ForEach(mate => mate.Object.Destroy());
                mates.RemoveRange(Math.Min(place, mates.Count), Math.Max(0, mates.Count - place));
                return;
            }
            if (place == mates.Count)
                mates.Add(Toy.Add(square.Object, figure, places[place]));
            else if (mates[place].Figure != figure)
            {
                mates[place].Wear(figure, withPuff: true);
                mates[place].Do("cheer");
            }
        }
    }

    /// <summary>The team has its own stand in the middle, and leaves the square for a box.</summary>
    IEnumerable<SceneObject> Onlookers()
    {
        Look(TownView.Hub);
        return [square.Hero.Object, .. mates.Select(mate => mate.Object)];
    }

    public void Look(TownView view, Element? room = null)
    {
        isOnRoad = view == TownView.Road && Road is not null;
        IsSeen = isSeen;
        square.Clear(view == TownView.Squad);
        squad?.Object.SetActive(view == TownView.Squad);
        if (!isOnRoad)
            square.View.Go(view switch
            {
                TownView.Hero => Shot.Hero,
                TownView.Pair => Shot.Pair,
                TownView.Team => Shot.Team,
                TownView.Squad => Shot.Squad,
                TownView.Town => Shot.Town,
                _ => Shot.Hub,
            }, room);
    }

    public void Approach(CityConstructor.BuildingType building, Element room) =>
        square.View.Go(Shot.Of(square[building].Transform.Position, square[building].Height), room);

    public void Open(CityConstructor.BuildingType building) => square[building].Open();

    public Vector2? SignOf(CityConstructor.BuildingType building)
    {
        // Over the roofs of the front row stand the houses behind them.
        var (at, high) = (square[building].Transform.Position, square[building].Height + above);
        var place = square.View.Get<Camera>()!.ToScreen(at + (at.Y > 0 ? new Vector3(0, high, 0) : new(0, 0, -before)), out var depth);
        return depth > 0 ? place : null;
    }

    public (Vector2 From, Vector2 To)? HouseOf(CityConstructor.BuildingType building)
    {
        var (eye, foot) = (square.View.Get<Camera>()!, square[building].Transform.Position);
        var middle = eye.ToScreen(foot, out var depth);
        var half = eye.ToScreen(foot + new Vector3(lot, 0, 0)).X - middle.X;
        var (low, high) = (eye.ToScreen(foot - new Vector3(0, 0, lot)).Y, eye.ToScreen(foot + new Vector3(0, square[building].Height, 0)).Y);
        return depth > 0 ? (new(middle.X - half, low), new(middle.X + half, high)) : null;
    }

    public bool IsSeen
    {
        set
        {
            isSeen = value;
            square.View.Get<Camera>()!.IsOn = value && !isOnRoad;
            if (road is not null)
                road.IsOn = value && isOnRoad;
        }
    }
}

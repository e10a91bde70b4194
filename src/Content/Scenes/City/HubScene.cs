using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>The town square with the hub's panels over it.</summary>
public static class HubScene
{
    public const string Name = "hub";

    public static void Register() => Scenes.Register(Name, () => Build(_ => { }));

    /// <param name="play">Begins a match of this kind, or the search for one.</param>
    public static GuiOrganize Build(Action<GameModeType> play)
    {
        var hub = new SceneObject("hub");
        hub.Add(new CityConstructor());
        var city = hub.Add(new GuiOrganize { Town = new HubTown(TownSquare.Build()), Play = play });
        ClientNetworkManagerNew.Instance.OrNull()?.CheckPlayerTournamentStatus();
        return city;
    }
}

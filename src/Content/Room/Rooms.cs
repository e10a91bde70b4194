using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Opens a scene to others, and goes to one that somebody has opened.</summary>
public static class Rooms
{
    public const int Port = 7300;
    const int seats = 10;

    /// <summary>The hero that each player has asked for.</summary>
    internal static readonly Dictionary<Player, (GameVars.TypeOfHero Hero, string Name)> Wishes = [];

    public static void Host(string scene, int port)
    {
        Templates.RegisterForRooms();
        Network.Approve = (player, wish) =>
        {
            if (World.FindAll<MatchRoom>().Any(room => room.HasBegun))
                return Answer.Refuse("The match has begun.");
            var (hero, name) = (wish.Read<GameVars.TypeOfHero>(), wish.Read<string>());
            if (hero == GameVars.TypeOfHero.undefined)
                return Answer.Refuse("There is no such hero.");
            Wishes[player] = (hero, name);
            return Answer.Accept(scene);
        };
        Network.Host(port, seats);
        Scenes.Load(scene);
    }

    /// <summary>What happens in the room waits until its scene stands here too.</summary>
    public static void Join(string host, int port, GameVars.TypeOfHero hero, string name = "")
    {
        Templates.RegisterForRooms();
        Network.Connected -= Enter;
        Network.Connected += Enter;
        Network.Failed -= TellFailure;
        Network.Failed += TellFailure;
        Network.Ended -= TellEnd;
        Network.Ended += TellEnd;
        Network.Join(host, port, hero, name);
    }

    static void TellFailure(string reason) => Say("room_not_reached");

    static void TellEnd(Ending end)
    {
        if (end != Ending.Left)
            Say("room_lost");
    }

    static void Enter(Packet answer)
    {
        Network.Connected -= Enter;
        Network.IsPaused = true;
        Scenes.Load(answer.Read<string>(), () => Network.IsPaused = false);
    }

    /// <summary>Back at the title, the player learns why.</summary>
    static void Say(string key)
    {
        if (Scenes.Names.Contains(Title.Name))
            Scenes.Load(Title.Name, () => MessageBox.Show(MessageBox.Type.Info, "Ruckus", Localization.Localize(key)));
    }

    /// <summary>On a client, the own hero gets its controls as soon as it is there.</summary>
    internal static void TakeHero()
    {
        if (!NetworkUtils.IsClient || GameManager.Instance is not { playerHeroInfo: null } match || GameVars.heroesList.Find(hero => hero.isMyHero()) is not { } mine)
            return;
        (GameVars.gameTeam, GameVars.playerID) = (mine.gameTeam, mine.playerID);
        match.TakeHero(GameVars.playersList.Find(player => player.playerID == mine.playerID)
            ?? new(Network.Me) { playerID = mine.playerID, gameTeam = mine.gameTeam, heroType = mine.heroType, heroName = mine.heroName });
    }
}

using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

// The line to the room is dead, and the match goes on with a bot in the player's place.
public sealed partial class ClientRoomCommunicator
{
    /// <summary>A program that has slept for so many seconds needs a new line: rooms give the old one up after hardly more.</summary>
    const double longestSleep = 28;

    /// <summary>Seconds for which it listens then: a room that still knows the player says something many times a second.</summary>
    const double toListen = 1;

    /// <summary>By the clock on the wall: the game's own stands still while the machine sleeps.</summary>
    DateTime awakeAt = Clock.Utc;
    double? listensSince;

    /// <summary>The player sees his hero and can't command it.</summary>
    public static bool IsSilent => Network.Silence > longestSilence || Instance.OrNull() is { stage: Stage.Out };

    bool MayReturn => ToldOf(Ending.TimedOut) == Parting.Question;

    /// <summary>Names the players who have left: their heroes go on in any case, and nobody would notice.</summary>
    static void TellOfOthers(PlayerInfo[] players)
    {
        foreach (var player in players)
            if (player is { isBot: false, playerID: > 0, connected: false, reconnectFlag: false }
                && GameVars.playersList.Find(known => known.playerID == player.playerID) is { reconnectFlag: true })
                TellOf("gone_left", player);
    }

    /// <summary>Others whose heroes are minded by bots, and everybody has read it.</summary>
    readonly HashSet<int> minded = [];

    /// <summary>A bot has taken over this hero, or has given him back. Many a line is dead for a moment only.</summary>
    internal void Notice(HeroInfo hero)
    {
        const float moment = 4;
        if (hero.playerID <= 0 || hero.playerID == GameVars.playerID || FindPlayer() is not { isBot: false })
            return;
        if (!hero.isBot && minded.Remove(hero.playerID))
            TellOf("gone_back", FindPlayer()!);
        else if (hero.isBot)
            After(moment, () =>
            {
                if (hero != null && hero.isBot && FindPlayer() is { reconnectFlag: true } player && minded.Add(hero.playerID))
                    TellOf("gone_lost", player);
            });

        PlayerInfo? FindPlayer() => GameVars.playersList.Find(player => player.playerID == hero.playerID);
    }

    static void TellOf(string key, PlayerInfo player) =>
        InGameUtils.GetInGameGUI()?.TellOfPlayer(string.Format(Localization.Localize(key), player.heroName));

    /// <summary>All that the room has said while this program stood still comes now. Whoever is still on his way into the match catches up in any case.</summary>
    void Wake(Player _)
    {
        if (!World.IsCatchingUp && (Clock.Utc - awakeAt).TotalSeconds > longestSilence)
            AskForPong();
    }

    void NoticeSleep()
    {
        Wake(Player.Server); // where the network's clock has slept too, it has missed nobody
        if ((Clock.Utc - awakeAt).TotalSeconds > longestSleep)
            listensSince = Clock.Now;
        awakeAt = Clock.Utc;
        if (Clock.Now - listensSince < toListen || listensSince is null)
            return;
        listensSince = null;
        if (Network.Silence <= toListen / 2)
            return;
        Network.Stop(atOnce: true);
        End(Ending.TimedOut);
    }

    /// <summary>The lobby says that this player has lost his match, and may come back to it.</summary>
    /// <returns>Whether this is where he is.</returns>
    public bool HasLost(IPEndPoint room)
    {
        if (!room.Equals(gameServerEndPoint))
            return false;
        if (Network.Silence > longestSilence && MayReturn)
            AskBack();
        return true;
    }

    /// <summary>Asks where the player is, so that one press leads back. The old line is dead in any case.</summary>
    void AskBack()
    {
        Log.Info("The line to the room is lost. Its match goes on.");
        stage = Stage.Out;
        Network.Stop(atOnce: true);
        if (GameVars.gameMode == GameModeType.tournament)
        {
            WayToMatch.LoseCup();
            GoHome();
            return;
        }
        MessageBox.Ask(Localization.Localize("return_title"), AwayCost.Ask("return_to_hero", GameVars.gameMode), "return_yes", "LEAVEMATCH", yes =>
        {
            if (this == null)
                return;
            if (yes)
            {
                MessageBox.Show(MessageBox.Type.Wait, Localization.Localize("return_title"), Localization.Localize("joining"));
                Join(gameServerEndPoint!.Address.ToString(), gameServerEndPoint.Port, wish, ticket, key, watches: false);
                return;
            }
            GoHome();
            Farewell.Say(gameServerEndPoint!, ticket, key);
        });
    }

    /// <summary>He isn't asked a second time.</summary>
    void GoHome()
    {
        Forget();
        Leave("");
        WayToMatch.GoHome();
    }
}

using System.Globalization;
using System.Net;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Remembers over a new start of the program which match the player was in, and asks him whether he wants to go back.</summary>
public static class ReconnectManager
{
    const string available = "ReconnectionAvailable", time = "ReconnectTime", team = "GameTeam";
    const string address = "ReconnectGameRoomIPAddress", port = "ReconnectGameRoomPort";

    /// <summary>Minutes for which a match that didn't answer is still offered.</summary>
    const int lastTries = 5;

    public static bool ReconnectionAvailable => Preferences.GetText(available) == "yes";
    public static string IPAddress => Preferences.GetText(address);
    public static int Port => Preferences.GetInt(port);

    /// <summary>The player has come into a match.</summary>
    public static void EnabeReconnect(IPEndPoint room)
    {
        Log.Info("EnabeReconnect");
        Preferences.SetText(available, "yes");
        Preferences.SetText(address, room.Address.ToString());
        Preferences.SetInt(port, room.Port);
        Note();
    }

    /// <param name="minutes">From now on.</param>
    static void Note(float minutes = 0)
    {
        Preferences.SetText(time, Clock.Utc.ToLocalTime().AddMinutes(minutes).ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }

    /// <summary>Ends the way back: the match is over, or the player doesn't want to.</summary>
    public static void DisableReconnect()
    {
        Log.Info("DisableReconnect");
        Preferences.SetText(available, "no");
        Preferences.SetText(address, "");
        Preferences.SetInt(port, 0);
        Preferences.SetInt(team, -1);
        Preferences.Save();
    }

    /// <summary>Asks, if there is a match that can't be over yet.</summary>
    /// <param name="goBack">Leads there.</param>
    /// <returns>Whether he is asked.</returns>
    public static bool InitializationFinished(Action<IPEndPoint> goBack)
    {
        if (!GameVars.wReconnect)
            return false;
        var isAsked = Offer(goBack);
        if (GameVars.cloneUser)
            GameVars.playerID = Chance.Range(1000, 100000); // several windows of one account; the services still go by its token
        return isAsked;
    }

    static bool Offer(Action<IPEndPoint> goBack)
    {
        if (!ReconnectionAvailable || Age >= GameVars.RECONNECT_TIMELIMIT || !System.Net.IPAddress.TryParse(IPAddress, out var known))
            return false;
        Log.Info("Offer Reconnect!");
        var room = new IPEndPoint(known, Port);
        MessageBox.Ask(Localization.Localize("return_title"), Localization.Localize("return_question"), "return_yes", "LEAVEMATCH", yes =>
        {
            if (yes)
            {
                // It may be gone, or his own line not be there yet. If it takes him back, that is noted anew.
                Note(lastTries - GameVars.RECONNECT_TIMELIMIT);
                goBack(room);
                return;
            }
            DisableReconnect();
            Farewell.Say(room, ticket: "", key: null);
        });
        return true;
    }

    /// <summary>In minutes.</summary>
    static double Age =>
        DateTime.TryParse(Preferences.GetText(time), CultureInfo.InvariantCulture, out var stored) ? (Clock.Utc.ToLocalTime() - stored).TotalMinutes : 0;
}

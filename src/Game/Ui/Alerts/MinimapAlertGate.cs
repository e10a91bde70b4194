using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Carries a player's signal to the maps of the own side. The room knows who is on it.</summary>
public sealed class MinimapAlertGate : NetworkBehaviour
{
    public static MinimapAlertGate? instance => World.Only<MinimapAlertGate>();

    /// <summary>The map that shows them.</summary>
    public Action<AlertType, Vector2>? onAlertRecieved { get; set; }

    public void SendActionAlert(AlertType type, GameVars.GameTeam team, Vector2 onMap)
    {
        if (NetworkUtils.IsDebug)
        {
            CallBots(team, onMap);
            ReceiveActionAlert(type, team, onMap);
        }
        else
            Call(nameof(PassOn), To.Server, type, onMap);
    }

    /// <summary>A call for help, and not a siren.</summary>
    readonly RateLimit signals = new(4, 4);

    /// <summary>Only to the sender's own side, whatever he may say, and only what the map can show.</summary>
    [Remote(From.Anyone)]
    public void PassOn(AlertType type, Vector2 onMap, Caller caller)
    {
        if (Enum.IsDefined(type) && MathF.Max(MathF.Abs(onMap.X), MathF.Abs(onMap.Y)) <= Minimap.mapFactorSize
            && GameVars.playersList.Find(player => player.networkPlayer == caller.Player && !player.isBot) is { } sender)
        {
            if (!signals.Allows(sender))
            {
                Call(nameof(WasTooMuch), caller.Player);
                return;
            }
            CallBots(sender.gameTeam, onMap);
            Call(nameof(ReceiveActionAlert), MatchRoom.PlayersOf(sender.gameTeam), type, sender.gameTeam, onMap);
        }
    }

    [Remote(From.Server)] public void WasTooMuch() => TextCursorMessage.Warn("signals_too_fast");

    static void CallBots(GameVars.GameTeam team, Vector2 onMap)
    {
        if (team is GameVars.GameTeam.TeamA or GameVars.GameTeam.TeamB)
            AISession.GetInstance()?.GetTeamSharedContextManager(team).Call.Hear(Minimap.ToWorld(onMap));
    }

    [Remote(From.Server)]
    public void ReceiveActionAlert(AlertType type, GameVars.GameTeam team, Vector2 onMap)
    {
        if (team == GameVars.gameTeam && NetworkUtils.IsNotServer)
            onAlertRecieved?.Invoke(type, onMap);
    }
}

/// <summary>What a player asks his team for.</summary>
public enum AlertType { MOVE, DEFEND, ATTACK }

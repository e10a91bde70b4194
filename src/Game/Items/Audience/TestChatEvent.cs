using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A wish that only says in the chat that it has come. No audience is offered it.</summary>
public sealed class TestChatEvent(string log, string colour, string text)
{
    const string head = "<color='#d255f6'><Twitch Play></color>";

    public static readonly TestChatEvent
        Green = new("Test Event", "blue", "Green Event"), Blue = new("Test Event blue", "blue", "Blue Event"), Red = new("Test Event red", "red", "Red Event");

    public void Action()
    {
        Log.Info($"{head} {log}");
        ChatGate.instance?.sendChatMessage($"{head}<color='{colour}'>{text}</color>", isTeam: false, GameVars.gameTeam);
    }
}

using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A wish that only says in the chat that it has come. No audience is offered it.</summary>
public sealed class TestChatEvent(string log, string text)
{
    const string speaker = "<Twitch Play>";

    public static readonly TestChatEvent
        Green = new("Test Event", "Green Event"), Blue = new("Test Event blue", "Blue Event"), Red = new("Test Event red", "Red Event");

    public void Action()
    {
        Log.Info($"{speaker} {log}");
        ChatGate.instance?.sendChatMessage($"{new ChatLine(false, speaker, text)}", isTeam: false, GameVars.gameTeam);
    }
}

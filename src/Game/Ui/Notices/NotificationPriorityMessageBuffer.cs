namespace Ruckus.Game;

public sealed record NotificationPriorityMessage(NotificationSystemPriorityMessageType type, ObjectActor actor1, ObjectActor actor2);

/// <summary>Room for one message to be told, and for the most important of those that come meanwhile.</summary>
public sealed class NotificationPriorityMessageBuffer
{
    public NotificationPriorityMessage? currentMessage { get; private set; }
    public NotificationPriorityMessage? bufferedMessage { get; private set; }

    public void AddMessage(NotificationPriorityMessage message)
    {
        if (currentMessage is null)
            currentMessage = message;
        else if (bufferedMessage is null || bufferedMessage.type < message.type)
            bufferedMessage = message;
    }

    public NotificationPriorityMessage? GetAndRemoveMessage()
    {
        var message = currentMessage;
        (currentMessage, bufferedMessage) = (bufferedMessage, null);
        return message;
    }
}

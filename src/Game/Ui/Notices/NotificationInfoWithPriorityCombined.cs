namespace Ruckus.Game;

/// <summary>What one banner shows: a notice, and perhaps a row of victims as a second line.</summary>
public sealed class NotificationInfoWithPriorityCombined(
    ObjectActor? killer, ObjectActor? killed, ObjectActor[] assists, NotificationSystemPriorityMessageType kind)
{
    public NotificationSystemPriorityMessageType primaryMessage { get; private set; } = kind;
    public NotificationSystemPriorityMessageType secondaryMessage { get; private set; }
    public bool hasSecondary { get; private set; }
    public ObjectActor? Killer { get; private set; } = killer;
    public ObjectActor? Killed { get; private set; } = killed;
    public ObjectActor[] assists { get; private set; } = assists;

    /// <summary>Only the grades of a spree may stand below another notice.</summary>
    public static bool shouldGoToSecondary(NotificationSystemPriorityMessageType kind) =>
        kind is >= NotificationSystemPriorityMessageType.KILLINGSPREE and <= NotificationSystemPriorityMessageType.BEYONDGOLDLIKE;

    /// <summary>Takes in a further notice. The more important one is the headline.</summary>
    public void CombineMessages(ObjectActor? killer, ObjectActor? killed, ObjectActor[] assists, NotificationSystemPriorityMessageType kind)
    {
        if (kind > primaryMessage)
        {
            if (shouldGoToSecondary(primaryMessage))
                (secondaryMessage, hasSecondary) = (primaryMessage, true);
            primaryMessage = kind;
            Killer = killer;
            Killed = killed;
            this.assists = assists;
        }
        else if (shouldGoToSecondary(kind) && (!hasSecondary || secondaryMessage < kind))
            (secondaryMessage, hasSecondary) = (kind, true);
    }
}

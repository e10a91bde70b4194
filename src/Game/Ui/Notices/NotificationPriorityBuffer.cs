using Kind = Ruckus.Game.NotificationSystemPriorityMessageType;

namespace Ruckus.Game;

/// <summary>
/// The few notices that wait for the banner. They are shown in the order in
/// which they came; when there are too many, the least important one goes.
/// </summary>
public sealed class NotificationPriorityBuffer
{
    const int bufferSize = 3;

    readonly List<NotificationInfoWithPriorityCombined> bufferedMessages = [];

    public bool HasBufferedMessage => bufferedMessages.Count > 0;

    /// <summary>What happens to the whole town can't wait.</summary>
    public void ForceToTop(NotificationInfoWithPriorityCombined notice) => bufferedMessages.Insert(0, notice);

    public void AddNewMessage(NotificationInfoWithPriorityCombined notice)
    {
        if (notice.primaryMessage == Kind.ACE
            && bufferedMessages.Exists(other => other.primaryMessage == Kind.ACE && other.Killer!.gameTeam == notice.Killer!.gameTeam))
            return;
        if (bufferedMessages.Count >= bufferSize)
        {
            var least = bufferedMessages.Min(other => other.primaryMessage);
            if (least >= notice.primaryMessage)
                return;
            bufferedMessages.RemoveAt(bufferedMessages.FindLastIndex(other => other.primaryMessage == least));
        }
        bufferedMessages.Add(notice);
    }

    /// <summary>Several victims at once and a row of them are told in one banner when one kill made both.</summary>
    public bool CombineWithLast(NotificationInfoWithPriorityCombined notice)
    {
        if (notice.primaryMessage is < Kind.DOUBLEKILL or > Kind.RAMPAGE || bufferedMessages.LastOrDefault() is not { } last
            || !ReferenceEquals(last.Killer, notice.Killer) || !ReferenceEquals(last.Killed, notice.Killed))
            return false;
        last.CombineMessages(notice.Killer, notice.Killed, notice.assists, notice.primaryMessage);
        return true;
    }

    public NotificationInfoWithPriorityCombined GetNextMessage()
    {
        var next = bufferedMessages[0];
        bufferedMessages.RemoveAt(0);
        return next;
    }
}

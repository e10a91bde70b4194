namespace Ruckus.Game;

/// <summary>What a notice about a kill tells. The higher, the more important; the names are parts of texts' keys and of the announcer's lines.</summary>
public enum NotificationSystemPriorityMessageType
{
    KILL, KILLINGSPREE, DOMINATING, MEGAKILL, UNSTOPABBLE, WICKEDSICK, MONSTERKILL, GODLIKE, BEYONDGOLDLIKE,
    ACE, NEMESIS, REVENGE, DOUBLEKILL, TRIPPLEKILL, ULTRAKILL, RAMPAGE, FIRSTBLOOD, BOMBACTIVATED, LAVA,
}

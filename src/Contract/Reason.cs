namespace Ruckus;

/// <summary>Why the services refused something. The player sees the number.</summary>
public enum Reason
{
    UnknownRequest = 1, BadField = 2, TooPoor = 3, NotYours = 4, UnknownThing = 5, UnknownPlayer = 6, NotNow = 7, TooOften = 8,
    NameTaken = 9, BadName = 10, NoProof = 11, OnlyRooms = 12, AtTheTop = 13, TooLarge = 14, NoAccount = 15,
}

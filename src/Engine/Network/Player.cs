namespace Ruckus.Engine;

/// <summary>A peer of the room. Equal by id; ids are never used again in one room.</summary>
public readonly record struct Player(int Id)
{
    public static readonly Player None = new(-1);
    public static readonly Player Server = new(0);

    public override string ToString() => Id < 0 ? "nobody" : Id == 0 ? "server" : $"player {Id}";
}

/// <summary>The real sender of a call, and the time by the room's clock.</summary>
public readonly record struct Caller(Player Player, double SentAt);

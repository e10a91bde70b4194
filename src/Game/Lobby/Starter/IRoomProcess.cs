namespace Ruckus.Game;

/// <summary>A room's process on this machine.</summary>
public interface IRoomProcess
{
    bool HasEnded { get; }

    /// <summary>Writes a line to its standard input.</summary>
    void Tell(string line);
    void Kill();
}

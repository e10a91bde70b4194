using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where boxes are opened: the town's square.</summary>
public interface IBoxPlace
{
    /// <summary>A box drops down, and everybody looks at it.</summary>
    /// <param name="box">Its kind, 0 to 4.</param>
    Animator Drop(int box);

    /// <summary>The lid springs open: everybody is glad.</summary>
    void Cheer();

    /// <summary>Takes the box away.</summary>
    void Clear();

    /// <summary>Through which the player sees it.</summary>
    Camera Eye { get; }
}

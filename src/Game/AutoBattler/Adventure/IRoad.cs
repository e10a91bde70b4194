using System.Numerics;

namespace Ruckus.Game;

/// <summary>
/// The land behind the adventure's map: a road with a stone for each quest, and the player's hero on it.
/// Places on it are counted in quests, from 0: 2.5 lies between the third and the fourth stone.
/// </summary>
public interface IRoad
{
    const int ChapterSize = 5, Stones = 25;

    /// <summary>Paints the stones, and covers with clouds what lies chapters ahead.</summary>
    void Show(IReadOnlyList<AdventureQuestPoint.State> quests);

    /// <summary>Puts the hero somewhere on the way. On a stone he stands and looks at the player.</summary>
    void Place(float quest);
    void Cheer();

    /// <param name="isNear">For a single quest, which stands left of the middle then.</param>
    void Look(float quest, bool isNear = false, bool atOnce = false);

    /// <summary>The player pulls the land aside, by so many pixels.</summary>
    void Drag(float pixels);

    /// <summary>Where a place, or something above it, is in the window; null while it lies behind the eye.</summary>
    Vector2? At(float quest, float above = 0);

    /// <summary>Their boxes.</summary>
    const int FreeChest = 3, LargerChest = 4;

    /// <summary>Two chests stand by the road, the larger one at the right. They go when the player has decided, or not.</summary>
    void ShowChests(float quest);
    void TakeChests();
}

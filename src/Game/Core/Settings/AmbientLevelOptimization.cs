using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Takes a scene's decoration away when the player chooses a plainer picture, and brings it back with a better one.</summary>
public sealed class AmbientLevelOptimization : Component
{
    List<AmbientLevel> ambientLevels = [];

    /// <summary>What is too much is gone for good, for scenes that nobody comes back to.</summary>
    public bool Destroy { get; init; }

    protected override void Started()
    {
        ambientLevels = World.FindAll<AmbientLevel>();
        // Developers may have chosen another level for as long as the program runs.
        var chosen = SavedPreferences.GraphicsDetails;
        Filter(GameVars.wAmbient == DisplaySettingsHelper.AmbientOf(chosen) ? chosen : GameVars.wAmbient);
    }

    protected override void Enabled() => SavedPreferences.GraphicsDetailsChanged += Filter;
    protected override void Disabled() => SavedPreferences.GraphicsDetailsChanged -= Filter;

    /// <summary>Leaves what belongs to this level, or to a plainer one.</summary>
    public void Filter(int level)
    {
        if (Destroy)
        {
            foreach (var one in ambientLevels.Where(one => one != null && one.Level > level))
                one.Object.Destroy();
            ambientLevels.RemoveAll(one => one == null || one.Level > level);
            return;
        }
        foreach (var one in ambientLevels)
            if (one != null)
                one.Object.SetActive(one.Level <= level);
    }
}

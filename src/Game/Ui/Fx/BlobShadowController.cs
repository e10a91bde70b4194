using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The soft spot under a unit's feet, which stays on the ground when the unit leaps or flies. It hides with the unit; a hero's
/// gives way to the real shadow when the player has asked for that.
/// </summary>
public sealed class BlobShadowController : Component
{
    // ---- set on the template
    public required GroundMark spot;
    public required ObjectActor owner;
    public Transform? target;

    public void HandleVisibilityChange(bool visible) => spot.IsOn = visible;

    public void SavedPreferences_RTShadowsChanged(bool hasRealOnes) => Object.SetActive(!hasRealOnes);

    protected override void Created()
    {
        owner.OnVisibilityChange += HandleVisibilityChange;
        if (!owner.IsHero())
            return;
        SavedPreferences.RTShadowsChanged += SavedPreferences_RTShadowsChanged;
        SavedPreferences_RTShadowsChanged(SavedPreferences.RTShadows);
    }

    protected override void Destroyed() => SavedPreferences.RTShadowsChanged -= SavedPreferences_RTShadowsChanged;

    protected override void LateStep()
    {
        if (target != null)
            Transform.Position = target.Position with { Y = 0 };
    }
}

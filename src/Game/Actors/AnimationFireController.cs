namespace Ruckus.Game;

/// <summary>Fire and unlock moments counted in collision steps instead of clip events, by weapon slot.</summary>
public sealed class AnimationFireController
{
    public enum ManualAnimationType { RegulateFrames, RegulateSpeed }

    public bool isManualEventsEnabled;
    public ManualAnimationType manualAnimationType;
    public List<WeaponEvents> weaponEvents = [];
    public int animationFrameRate = 24;

    public bool HasSettingsFor(int slot) => isManualEventsEnabled && slot >= 0 && slot < weaponEvents.Count;
}

public sealed class WeaponEvents
{
    public int fireOnFrame, unlockOnFrame;
    public int FireOnFrame => fireOnFrame;
    public int UnlockOnFrame => unlockOnFrame;
}

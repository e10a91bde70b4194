using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Shows effects, texts and invisibility on units: at once in local play, by call from a server.</summary>
public static class VisualEffectController
{
    /// <summary>Whatever shakes the player's view does it here. Before a hall that falls, all of it trembles.</summary>
    public static void ShakeView(float strength = 0.3f, Camera? camera = null)
    {
        (camera ??= Camera.Main)?.Shake(strength);
        camera?.Get<VFXCamShake>()?.shakeCam();
    }

    public static void InstantiateVisualEffect(ObjectActor actor, string name, Vector3 offset, bool parented, bool unique)
    {
        actor.TellOthers(nameof(actor.showVisualEffect), name, offset, parented, unique);
        if (NetworkUtils.IsDebug)
            actor.showVisualEffect(name, offset, parented, unique);
    }

    public static void TerminateVisualEffect(ObjectActor actor, string key)
    {
        actor.TellOthers(nameof(actor.terminateVisualEffect), key);
        if (NetworkUtils.IsDebug)
            actor.terminateVisualEffect(key);
    }

    /// <summary>Several effects may hide a unit; it shows again when the last has let go.</summary>
    public static void HideActor(ObjectActor actor, bool visible)
    {
        actor.setInvisibleCount(!visible);
        actor.TellOthers(nameof(actor.setInvisibleCount), !visible);
        if (visible && (actor.IsHiddenByEffects || actor.myInvisibilityPlace is { } place && !place.isHeroCanBeVisible(actor)))
            return;
        actor.setInvisibility(actor.gameTeam, visible);
        actor.TellOthers(nameof(actor.setInvisibility), actor.gameTeam, visible);
    }

    /// <summary>Everybody reads it in his own language, foes too. What is for one side alone is said by <see cref="ObjectActor.setMessageHud4MyTeam"/>.</summary>
    public static void InstantiateTweenedText(ObjectActor actor, string key, float duration)
    {
        actor.TellOthers(nameof(actor.CallOut), key, duration);
        if (NetworkUtils.IsDebug)
            actor.CallOut(key, duration);
    }
}

using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>As long as this is there, the program draws as often as it may, whatever the player has chosen.</summary>
public sealed class testGraphicsFeatures : Component
{
    const int often = 60;

    (bool, int) before;

    protected override void Created()
    {
        before = (Display.WaitsForScreen, Display.FrameRate);
        (Display.WaitsForScreen, Display.FrameRate) = (false, often);
    }

    protected override void Destroyed() => (Display.WaitsForScreen, Display.FrameRate) = before;
}

/// <summary>
/// Leaves whole kinds of things out of a match, or parts of them, to see what they cost to draw. The switches last as long as
/// the program, so that the menu shows the last choice.
/// </summary>
public sealed class testGraphicsManager : Component
{
    const float wide = 50, angularSize = 1500, again = 0.5f;

    /// <summary>Whether units keep what lets them be touched, moved and armed.</summary>
    public static bool wColliders, wAnimators, wAnimations, wWeapons;

    /// <summary>The groups that the menu lets in.</summary>
    public static bool wBots = true, wMinions = true, wVFX = true, wPlants = true, wBigBoss = true, wNPC = true, wBomber = true, wUI = true;

    protected override void Started()
    {
        if (MapFollow.Instance is { } follow)
        {
            follow.CameraDistance(angularSize / follow._camera.FieldOfView);
            follow.CameraFOV(wide);
        }
        Run(KeepOut());
    }

    /// <summary>Units come all the time.</summary>
    IEnumerator<Wait> KeepOut()
    {
        while (true)
        {
            foreach (var actor in World.FindAll<ObjectActor>())
                if (IsWanted(actor) is { } isWanted)
                    if (isWanted)
                        manageComponents(actor.Object);
                    else
                        actor.Object.SetActive(false);
            if (!wVFX)
                World.FindAll<Particles>().ForEach(one => one.IsOn = false);
            yield return Wait.Seconds(again);
        }
    }

    /// <summary>Nothing for buildings: the arena needs them.</summary>
    static bool? IsWanted(ObjectActor actor) => actor.type switch
    {
        GameVars.TypeOfActor.hero => wBots,
        GameVars.TypeOfActor.minion => wMinions,
        GameVars.TypeOfActor.plant => wPlants,
        GameVars.TypeOfActor.detonator => wBomber,
        GameVars.TypeOfActor.npc => actor.typeCategory == GameVars.TypeOfCategory.miniBoss ? wBigBoss : wNPC,
        GameVars.TypeOfActor.npc_MinionMini or GameVars.TypeOfActor.npc_MinionGrove => wNPC,
        _ => null,
    };

    public static void manageComponents(SceneObject container)
    {
        if (!wColliders)
            container.GetAll<Collider>(alsoInactive: true).ForEach(one => one.IsOn = false);
        if (!wAnimators)
            container.GetAll<Animator>(alsoInactive: true).ForEach(one => one.Object.Destroy(one));
        if (!wAnimations)
            container.GetAll<ClipPlayer>(alsoInactive: true).ForEach(one => one.Object.Destroy(one));
        if (wWeapons)
            return;
        container.GetAll<vkf_base>(alsoInactive: true).ForEach(one => one.IsOn = false);
        container.GetAll<Weapon>(alsoInactive: true).ForEach(one => one.IsOn = false);
    }
}

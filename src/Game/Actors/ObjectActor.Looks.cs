using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Named effects on the unit, invisibility and the outline under the pointer.</summary>
public abstract partial class ObjectActor
{
    readonly List<SceneObject> companions = [];
    int invisibilities, disguises;

    /// <summary>Enemies don't see it; nobody does. Each ends by itself: who comes out of a manhole is still veiled.</summary>
    private protected bool isVeiled;
    bool isTakenAway;
    public bool invisible => isVeiled || isTakenAway;

    public List<Transform> visualEffects = [];
    public InvisibilityPlace? myInvisibilityPlace;
    public BlobShadowController? blobShadow;

    public bool IgnoreVisibilityChange { get; set; }
    public bool isActorInInvisibilityPlace { get; set; }
    public bool IsHiddenInThicket => isVeiled && isActorInInvisibilityPlace;

    /// <summary>Another effect still hides the unit.</summary>
    public bool IsHiddenByEffects => invisibilities > 0;

    public event Action<bool>? OnVisibilityChange;

    /// <summary>Small ones have smaller stars, where their heads are.</summary>
    public string StunMark => type is GameVars.TypeOfActor.minion or GameVars.TypeOfActor.npc_MinionMini
        or GameVars.TypeOfActor.detonator or GameVars.TypeOfActor.npc_MinionGrove ? "stunned_minion" : "stunned";

    [Remote(From.Server)]
    public void showVisualEffect(string name, Vector3 offset, bool parented, bool unique)
    {
        if (!GameVars.wEffects || Prefabs.Instance == null || NetworkUtils.IsServer)
            return;
        if (!Prefabs.Instance.VisualEffects.Has(name))
        {
            Log.Error("Effect prefab not found!");
            return;
        }
        if (unique && visualEffects.Exists(effect => effect != null && effect.Get<VisualEffect>()!.key == name))
            return;
        var place = (parented ? meshTransform.Position : Vector3.Zero) + offset + new Vector3(0, 0.1f, 0);
        var made = Prefabs.Instance.VisualEffects[name].Make(place, meshTransform.Rotation);
        if (parented)
            made.Transform.SetParent(meshTransform);
        var visual = made.Get<VisualEffect>()!;
        (visual.key, visual.OnFinished) = (name, FinishedVFX);
        foreach (var part in made.GetAll<Transform>(alsoInactive: true))
            part.Object.Tag = Tags.VFX;
        visualEffects.Add(made.Transform);
        if (IsUnseen || invisible && parented)
            Show(made, LookHere);
    }

    public void FinishedVFX(VisualEffect effect) => visualEffects.Remove(effect.Transform);

    [Remote(From.Server)]
    public void terminateVisualEffect(string key)
    {
        var index = visualEffects.FindLastIndex(effect => effect != null && effect.Get<VisualEffect>()!.key == key);
        if (index < 0)
            return;
        visualEffects[index].Object.Destroy();
        visualEffects.RemoveAt(index);
    }

    [Remote(From.Server)]
    public void terminateAllVisualEffects()
    {
        var effects = visualEffects;
        visualEffects = [];
        foreach (var effect in effects)
            if (effect != null)
                effect.Object.Destroy();
    }

    // ---- what is seen of it

    /// <summary>Friends and spectators see also who hides.</summary>
    bool IsAmongFriends => GameVars.spectateMode || gameTeam == GameVars.gameTeam;
    public bool IsUnseen => invisible && !IsAmongFriends;

    /// <summary>How the unit looks to whoever sits here. Null: not at all.</summary>
    Look? LookHere => isTakenAway || IsUnseen ? null : isVeiled ? Look.SeeThrough : Look.Solid;
    internal bool IsSeen => LookHere is not null;
    Look? shown = Look.Solid;

    /// <summary>After each change of what it is, or of who looks.</summary>
    void Show()
    {
        shown = LookHere;
        if (mesh == null)
            return;
        Show(mesh, shown, isDisguised: disguises > 0);
        companions.ForEach(companion => Show(companion, shown));
        OnVisibilityChange?.Invoke(!invisible);
    }

    /// <summary>Sparks, marks and beams would give away who hides, and so would what is heard of him until he strikes.</summary>
    internal static void Show(SceneObject model, Look? look, bool isDisguised = false)
    {
        foreach (var part in model.GetAll<Component>(alsoInactive: true))
            if (part is WeaponSounds sounds && sounds.Get<Weapon>() is null)
                sounds.IsMuted = look is null;
            else if (part.Object.Tag is Tags.VISIBLE or Tags.VFX_ALWAYS_VISIBLE)
                continue;
            else if (part is Figure figure && figure.Object.Tag != Tags.VFX)
                (figure.IsOn, figure.Look) = (look is not null && !isDisguised, look ?? Look.Solid);
            else if (part is Figure or Particles or GroundMark or Beam)
                part.IsOn = look == Look.Solid;
    }

    /// <summary>Enemies stop seeing the model; allies and spectators see through it.</summary>
    [Remote(From.Server)]
    public void setInvisibility(GameVars.GameTeam _, bool isVisible)
    {
        if (IgnoreVisibilityChange)
            return;
        isVeiled = !isVisible;
        Show();
    }

    /// <summary>Takes the whole model out of sight, for gliders, manholes and the dead.</summary>
    public void showObject(bool visible)
    {
        isTakenAway = !visible;
        Show();
    }

    /// <summary>Hides the model behind a figure that stands for it. The room and each client do it for themselves.</summary>
    public void SetDisguised(bool disguised)
    {
        disguises += disguised ? 1 : -1;
        Show();
    }

    /// <summary>Hangs something on the model, in its middle or where it is. Who is hidden hides that too.</summary>
    public void PutOn(Transform item, bool keepWorld = false)
    {
        item.SetParent(meshTransform, keepWorld);
        if (!keepWorld)
            (item.LocalPosition, item.LocalRotation) = (default, Quaternion.Identity);
        if (invisible)
            Show(item.Object, LookHere);
    }

    /// <summary>Something that goes with the unit without being part of it. It vanishes with it, or it would give it away.</summary>
    public void TakeAlong(SceneObject companion)
    {
        companions.Add(companion);
        if (invisible)
            Show(companion, LookHere);
    }

    public void LeaveBehind(SceneObject companion)
    {
        if (companions.Remove(companion) && companion != null)
            Show(companion, Look.Solid);
    }

    [Remote(From.Server)] public void setInvisibleCount(bool invisible) => invisibilities += invisible ? 1 : -1;

    public void over4outline2()
    {
        if (!dead)
            SetOutline(TeamColours.Of(gameTeam));
    }

    public void out4outline2() => SetOutline(null);

    void SetOutline(uint? colour)
    {
        if (NetworkUtils.IsServer || gameTeam == GameVars.gameTeam && !GameVars.spectateMode)
            return;
        // A line that is there may always go.
        if (colour is not null && (GameVars.GameBlocked || invisible))
            return;
        foreach (var figure in mesh.GetAll<Figure>(alsoInactive: true).Where(IsPart))
            figure.Outline = colour;
    }

    /// <summary>Not something that only shows on it.</summary>
    static bool IsPart(Figure figure) => figure.Object.Tag is not (Tags.VFX or Tags.VFX_ALWAYS_VISIBLE or Tags.VISIBLE);

    /// <summary>Whether a ray meets the unit as it is seen, nearer than <paramref name="distance"/>: often more than the body around which others walk.</summary>
    internal bool IsSeenAt(Vector3 from, Vector3 way, ref float distance)
    {
        const float largest = 12;
        if (dead || MeshCollider is not { IsOn: true, Object.IsActiveInScene: true } || Vector3.Cross(meshTransform.Position - from, way).Length() > largest)
            return false;
        var isSeen = false;
        foreach (var figure in mesh.GetAll<Figure>())
            isSeen |= figure.IsOn && IsPart(figure) && figure.Meets(from, way, ref distance);
        return isSeen;
    }
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Named effects on the unit, invisibility and the outline under the pointer.</summary>
public abstract partial class ObjectActor
{
    const uint OutlineColour = 0xE2574C;

    readonly List<SceneObject> companions = [];
    int invisibilities, disguises;

    /// <summary>Enemies don't see it; nobody does. Each ends by itself: who comes out of a manhole is still veiled.</summary>
    bool isVeiled, isTakenAway;

    public List<Transform> visualEffects = [];
    public InvisibilityPlace? myInvisibilityPlace;
    public BlobShadowController? blobShadow;

    public bool IgnoreVisibilityChange { get; set; }
    public bool isActorInInvisibilityPlace { get; set; }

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
        if (!IsUnseen && !(invisible && parented))
            return;
        foreach (var figure in made.GetAll<Figure>(alsoInactive: true))
            figure.IsOn = false;
        ShowEffects(made, visible: false, isHeard: !IsUnseen);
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

    /// <summary>Enemies stop seeing the model; allies and spectators see through it.</summary>
    [Remote(From.Server)]
    public void setInvisibility(GameVars.GameTeam team, bool isVisible)
    {
        if (IgnoreVisibilityChange)
            return;
        isVeiled = !isVisible;
        invisible = isVeiled || isTakenAway;
        OnVisibilityChange?.Invoke(!invisible);
        ShowVeil(team);
    }

    void ShowVeil(GameVars.GameTeam team)
    {
        var hiddenFromViewer = IsHiddenFromViewer(team);
        foreach (var figure in mesh.GetAll<Figure>(alsoInactive: true))
        {
            var tag = figure.Object.Tag;
            if (tag == Tags.VISIBLE)
                continue;
            if (tag == Tags.VFX || hiddenFromViewer)
                figure.IsOn = !invisible && (disguises == 0 || tag == Tags.VFX);
            else if (tag != Tags.VFX_ALWAYS_VISIBLE)
                figure.Look = isVeiled ? Look.SeeThrough : Look.Solid;
        }
        ShowEffects(mesh, !invisible, isHeard: !IsUnseen);
        companions.ForEach(Show);
    }

    /// <summary>Hangs something on the model. Who is hidden hides that too.</summary>
    public void PutOn(Transform item, bool keepWorld = false)
    {
        item.SetParent(meshTransform, keepWorld);
        if (invisible)
            ShowVeil(gameTeam);
    }

    static bool IsHiddenFromViewer(GameVars.GameTeam team) => !GameVars.spectateMode && team != GameVars.gameTeam;

    /// <summary>Friends and spectators see also who is invisible.</summary>
    public bool IsUnseen => invisible && IsHiddenFromViewer(gameTeam);

    /// <summary>Something that goes with the unit without being part of it. It vanishes with it, or it would give it away.</summary>
    public void TakeAlong(SceneObject companion)
    {
        companions.Add(companion);
        if (invisible)
            Show(companion);
    }

    public void LeaveBehind(SceneObject companion)
    {
        if (companions.Remove(companion) && companion != null)
            Show(companion, isVisible: true, isThere: true);
    }

    void Show(SceneObject companion) => Show(companion, !invisible, !isTakenAway && (!invisible || !IsHiddenFromViewer(gameTeam)));

    static void Show(SceneObject companion, bool isVisible, bool isThere)
    {
        foreach (var figure in companion.GetAll<Figure>(alsoInactive: true))
            (figure.IsOn, figure.Look) = (isThere, isVisible ? Look.Solid : Look.SeeThrough);
        ShowEffects(companion, isVisible, isHeard: isThere);
    }

    /// <summary>For who comes late, and learns only now whose side is his. It may have come out of hiding or have died meanwhile.</summary>
    protected void HideAgain()
    {
        if (isTakenAway)
            return;
        showObject(true);
        setInvisibility(gameTeam, isVisible: !isVeiled);
    }

    /// <summary>Sparks, marks and beams would give a hidden unit away, and so would what is heard of it until it strikes.</summary>
    internal static void ShowEffects(SceneObject model, bool visible, bool isHeard)
    {
        foreach (var part in model.GetAll<Component>(alsoInactive: true))
            if (part is Particles or GroundMark or Beam && part.Object.Tag is not (Tags.VISIBLE or Tags.VFX_ALWAYS_VISIBLE))
                part.IsOn = visible;
            else if (part is WeaponSounds sounds && sounds.Get<Weapon>() is null)
                sounds.IsMuted = !isHeard;
    }

    /// <summary>Takes the whole model out of sight, for gliders, manholes and the dead.</summary>
    public void showObject(bool visible)
    {
        if (mesh == null)
            return;
        foreach (var figure in mesh.GetAll<Figure>(alsoInactive: true))
            figure.IsOn = visible && disguises == 0;
        isTakenAway = !visible;
        invisible = isVeiled || isTakenAway;
        ShowVeil(gameTeam);
        blobShadow.OrNull()?.HandleVisibilityChange(!invisible);
    }

    /// <summary>Hides the model behind a figure that stands for it. The room and each client do it for themselves.</summary>
    public void SetDisguised(bool disguised)
    {
        disguises += disguised ? 1 : -1;
        var isSeen = disguises == 0 && !isTakenAway && (!invisible || !IsHiddenFromViewer(gameTeam));
        foreach (var figure in mesh.GetAll<Figure>(alsoInactive: true))
            if (figure.Object.Tag is not (Tags.VISIBLE or Tags.VFX or Tags.VFX_ALWAYS_VISIBLE))
                figure.IsOn = isSeen;
    }

    [Remote(From.Server)] public void setInvisibleCount(bool invisible) => invisibilities += invisible ? 1 : -1;

    public void over4outline2()
    {
        if (!dead)
            SetOutline(OutlineColour);
    }

    public void out4outline2() => SetOutline(null);

    void SetOutline(uint? colour)
    {
        if (NetworkUtils.IsServer || gameTeam == GameVars.gameTeam && !GameVars.spectateMode)
            return;
        // A line that is there may always go.
        if (colour is not null && (GameVars.GameBlocked || invisible))
            return;
        foreach (var figure in mesh.GetAll<Figure>(alsoInactive: true))
            if (figure.Object.Tag is not (Tags.VFX or Tags.VFX_ALWAYS_VISIBLE or Tags.VISIBLE))
                figure.Outline = colour;
    }
}

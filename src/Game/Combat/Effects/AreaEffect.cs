using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An effect that knows the enemies standing in it.</summary>
public class AreaEffect : WeaponEffect
{
    /// <summary>So far the time bar stands above the middle, in the interface's units.</summary>
    const float barAbove = 30;

    double endTime;
    Vector3 weaponPosition;
    HealthBarController? countdown;

    // ---- set on the template
    public float lifetime = 15, effectRange;
    public bool isNeedsGuiCooldown;
    public Func<HealthBarController>? healthBarControllerPrefab;
    public WeaponEffectTeamIndicator? weaponEffectTeamIndicator;

    /// <summary>Somebody carries the area, so its time doesn't end it.</summary>
    public bool pickedup;

    /// <summary>The model objects of the enemies inside.</summary>
    public readonly List<SceneObject> activeObjects = [];
    public List<SceneObject> ActorsAround => activeObjects;

    protected float TimeLeft => (float)(endTime - Clock.Now);

    public List<ObjectActor> GetObjectActorsAround() =>
        [.. activeObjects.Where(item => item != null).Select(item => item.Transform.Parent!.Get<ObjectActor>()!)];

    public override void OnReused()
    {
        LetGo();
        pickedup = false;
        base.OnReused();
        if (Parameters.IsPowerup)
            lifetime = Parameters.Stats.Duration;
        endTime = Clock.Now + lifetime;
        if (isNeedsGuiCooldown && owner != null && !NetworkUtils.IsServer && gameTeam == GameVars.gameTeam)
            ShowCountdown();
        EndAfter(lifetime);
        if (owner != null && weaponEffectTeamIndicator is { IsIndicatorDedicated: true } marks)
            ForViewer(() => marks.SetTeamIndicatorActive(owner.gameTeam, effectRange));
    }

    /// <summary>Shows what depends on the viewer's side: now, and once more when the match's panel stands. Who comes late learns only then which side is his.</summary>
    protected void ForViewer(Action show)
    {
        show();
        InGameGUI.OnUIInitialized += show;
        AtEnd(() => InGameGUI.OnUIInitialized -= show);
    }

    void ShowCountdown()
    {
        if (healthBarControllerPrefab is null || InGameUtils.GetHPBarHolder(gameTeam, own: false) is not { } holder)
            return;
        weaponPosition = Transform.Position with { Y = 0 }; // the ground, also where it left a hand
        countdown = healthBarControllerPrefab();
        holder.Put(countdown).show(true);
    }

    protected override void Frame()
    {
        if (countdown == null)
            return;
        countdown.PlaceAt(weaponPosition);
        countdown.ScreenPosition += new Vector2(0, barAbove * countdown.Canvas!.ScaleFactor);
        countdown.setHealth(TimeLeft, lifetime);
    }

    protected override void Disabled()
    {
        countdown.OrNull()?.Destroy();
        countdown = null;
        base.Disabled();
    }

    protected override void Destroyed()
    {
        LetGo();
        base.Destroyed();
    }

    void LetGo()
    {
        GetObjectActorsAround().ForEach(actor => actor.OnDeath -= RemoveActorFromList);
        activeObjects.Clear();
    }

    /// <summary>Whether a unit that comes in concerns this area.</summary>
    protected virtual bool Concerns(ObjectActor actor) => !actor.IsBuilding() && !actor.IsPlant() && actor.gameTeam != gameTeam;

    protected override void TouchEntered(Collider other)
    {
        if (other.Transform.Parent?.Get<ObjectActor>() is not { dead: false } actor || actor == null
            || !Concerns(actor) || activeObjects.Contains(other.Object))
            return;
        activeObjects.Add(other.Object);
        actor.OnDeath += RemoveActorFromList; // a dead body reports no exit
        ActorEntered(actor);
    }

    protected override void TouchLeft(Collider other)
    {
        if (!activeObjects.Contains(other.Object) || other.Transform.Parent?.Get<ObjectActor>() is not { } actor)
            return;
        RemoveActorFromList(actor);
        ActorLeft(actor);
    }

    protected virtual void ActorEntered(ObjectActor actor) { }
    protected virtual void ActorLeft(ObjectActor actor) { }

    public virtual void RemoveActorFromList(ObjectActor actor)
    {
        actor.OnDeath -= RemoveActorFromList;
        activeObjects.Remove(actor.mesh);
    }

    public override IEnumerator<Wait> Die(float seconds, bool die)
    {
        yield return Wait.Seconds(seconds);
        ReportEnd();
        if (!pickedup || die)
            Release();
    }
}

/// <summary>Ground marks of an area, one for friends and one for enemies.</summary>
public sealed class WeaponEffectTeamIndicator
{
    const float sizePerUnit = 0.1f, offset = 0.1f;

    /// <summary>For marks that already have their size.</summary>
    public const float RangeAsItIs = 9;

    public SceneObject? teamA, teamB;

    public static float SizeFor(float effectRange) => effectRange * sizePerUnit + offset;

    public bool IsIndicatorDedicated => teamA != null && teamB != null;

    public Transform SetTeamIndicatorActive(GameVars.GameTeam ownerTeam, float effectRange)
    {
        var size = SizeFor(effectRange);
        teamA!.Transform.LocalScale = teamB!.Transform.LocalScale = new(size, 1, size);
        var friendly = SideColours.IsFriend(ownerTeam);
        teamA.SetActive(friendly);
        teamB.SetActive(!friendly);
        return (friendly ? teamA : teamB).Transform;
    }
}

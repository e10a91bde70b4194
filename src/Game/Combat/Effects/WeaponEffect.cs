using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>No effect when the shot has left none.</summary>
public delegate void WeaponEffectDelegate(WeaponEffect? effect);

/// <summary>
/// What a fired weapon leaves in the arena. It comes out of a pool, is set up by whoever takes it,
/// starts with <see cref="OnReused"/> and goes back when it dies.
/// </summary>
public partial class WeaponEffect : NetworkBehaviour
{
    // ---- set on the template
    public bool cancelAfterDeath, cancelInLongTeleport, cancelInQuickTeleport;
    public EffectTypes.Type hitEffectNr = EffectTypes.Type.shotBlue;
    public WeaponSounds? mySounds;
    public string? _imageEffect;

    // ---- set by the spawner for each use
    public WeaponEffectDelegate? ended;

    /// <summary>A unit's model, a point on the ground, or another effect.</summary>
    public Transform? target;
    public ObjectActor? owner;
    public float damage;
    public GameVars.GameTeam gameTeam;
    public int ownerNetworkID, targetNetworkID;
    public Vector3 originPosition;
    public WeaponParameters Parameters = new();

    /// <summary>The owner's death or teleport ended this use.</summary>
    public bool canceledWeapon;

    public virtual bool PlayAudioOnStart => true;
    public virtual void setTeam(GameVars.GameTeam team) { }

    /// <summary>The unit whose model the effect was sent to.</summary>
    protected ObjectActor? Victim => target.OrNull()?.Parent?.Get<ObjectActor>();

    /// <summary>The weapon of its owner that made this effect.</summary>
    protected Weapon OwnerWeapon(int slot) => owner!.weapons[slot]!;

    public virtual void OnReused()
    {
        SetupParameters();
        if (PlayAudioOnStart)
            mySounds.OrNull()?.playSound();
        canceledWeapon = false;
    }

    public void EndAfter(float seconds, bool die = false) => Run(Die(seconds, die));

    /// <summary>Waits, reports its end and goes back to the pool.</summary>
    public virtual IEnumerator<Wait> Die(float seconds, bool die)
    {
        yield return Wait.Seconds(seconds);
        ReportEnd();
        Release();
    }

    protected void ReportEnd()
    {
        foreach (var (change, until) in timed)
            if (!change.IsReturned && until > Clock.Now + 0.1 && this is not AreaEffect) // what a place does may end with it
                Log.Write($"{GetType().Name} takes back {until - Clock.Now:0.0} seconds too soon what it has lent: what shall outlast it belongs to the hero, by his own After", LogKind.Exception);
        var report = ended;
        ended = null;
        report?.Invoke(this);
    }

    /// <summary>Lets go of a unit. What hangs on one shares its fate, so the effect may have been hidden with it.</summary>
    protected void Detach()
    {
        if (Transform.Parent is null)
            return;
        Transform.SetParent(null);
        ObjectActor.Show(Object, Look.Solid);
    }

    protected void Release()
    {
        Detach();
        if (Object.Get<NetworkView>() is null)
        {
            StopRoutines(); // what it has put off ends with it, also where a pool keeps it for the next use
            GameObjectPoolManager.Instance.Release(Object);
        }
        else
            Utils.NetworkDestroy(Object);
    }

    /// <summary>Makes an effect with a view of its own: one for all peers, so that the room can tell the others what it has decided.</summary>
    /// <param name="rotation">As its owner is turned, if nothing else is said.</param>
    public static WeaponEffect MakeForAll(Template template, Vector3 place, ObjectActor owner, Transform? target, Quaternion? rotation = null)
    {
        var turned = rotation ?? owner.meshTransform.Rotation;
        if (!NetworkUtils.IsServer)
            return template.Make(place, turned).Get<WeaponEffect>()!;
        var victim = target.OrNull()?.Parent?.Get<ObjectActor>();
        return Network.Create(template.Name, place, turned, Player.Server,
            owner.networkID, victim?.View.Id ?? 0, target.OrNull()?.Position ?? place).Get<WeaponEffect>()!;
    }

    /// <summary>Clients start theirs when it arrives.</summary>
    protected override void CreatedOverNetwork(Packet values)
    {
        ownerNetworkID = values.Read<int>();
        owner = GameVars.heroesList.Find(hero => hero.networkID == ownerNetworkID);
        if (owner == null || !NetworkUtils.IsClient)
            return;
        gameTeam = owner.gameTeam;
        target = FindTarget(values.Read<int>(), values.Read<Vector3>());
        OnReused();
    }

    /// <summary>What the room aimed at: a unit, or a point on the ground.</summary>
    public static Transform FindTarget(int view, Vector3 aim)
    {
        const float groundPointStays = 5;
        if (NetworkUtils.FindActorByNetworkID(view) is { } actor)
            return actor.meshTransform;
        var point = new SceneObject("ground point");
        point.Transform.Position = aim;
        point.Destroy(groundPointStays);
        return point.Transform;
    }

    public virtual void stop() { }

    /// <summary>Reads the numbers of this use.</summary>
    public virtual void SetupParameters() { }

    public IEnumerator<Wait> waitForSoundToFinish()
    {
        yield return Wait.Until(() => mySounds is not { playingSounds: true });
    }

    /// <summary>The screen of a struck player lights up, if this effect has such a look.</summary>
    protected void Flash(ObjectActor victim)
    {
        if (_imageEffect is not null && NetworkUtils.IsServerOrDebug)
            (victim as HeroInfo)?.CreateImageEffect(_imageEffect);
    }

    /// <summary>Hurts one unit with this effect's damage; minions may be spared a share.</summary>
    protected void Hit(ObjectActor victim, float damage, DamageType type) => victim.hit(damage, owner, hitEffectNr, Spares(victim), type);

    protected float Spares(ObjectActor victim) => Parameters.Stats.Spares(victim);
}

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
        var report = ended;
        ended = null;
        report?.Invoke(this);
    }

    protected void Release()
    {
        Transform.SetParent(null);
        if (Object.Get<NetworkView>() is null)
            GameObjectPoolManager.Instance.Release(Object);
        else
            Utils.NetworkDestroy(Object);
    }

    /// <summary>Effects with a view of their own exist once for all peers. Clients start theirs when it arrives.</summary>
    protected override void CreatedOverNetwork(Packet values)
    {
        ownerNetworkID = values.Read<int>();
        owner = GameVars.heroesList.Find(hero => hero.networkID == ownerNetworkID);
        if (owner == null || !NetworkUtils.IsClient)
            return;
        gameTeam = owner.gameTeam;
        OnReused();
    }

    public virtual void stop() { }

    /// <summary>Reads the numbers of this use.</summary>
    public virtual void SetupParameters() { }

    public IEnumerator<Wait> waitForSoundToFinish()
    {
        yield return Wait.Until(() => mySounds is not { playingSounds: true });
    }

    /// <summary>Hurts one unit with this effect's damage; minions may be spared a share.</summary>
    protected void Hit(ObjectActor victim, float damage, DamageType type) =>
        victim.hit(damage, owner, hitEffectNr, victim.IsMinionAny() ? Parameters.Stats.MinionDamageReduction : 0, type);
}

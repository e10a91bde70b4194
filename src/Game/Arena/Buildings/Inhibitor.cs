using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The book of a lane. Armour doesn't help it; once open, it stays open.</summary>
public sealed class Inhibitor : ObjectBuilding
{
    bool localOpening;
    Animator? animator;

    public event Action? OnInhibitorDown, OnInhibitorBackUp;

    protected override void Created()
    {
        base.Created();
        animator = mesh.Get<Animator>();
        OnDeath += _ => ShowOpening();
    }

    public override void iamhit(float damage, int networkID, EffectTypes.Type hitEffectNr, DamageType damageType)
    {
        if (dead)
            return;
        CreditPlanter();
        if (health > 0)
            TakeDamage(damage, damageType);
        if (health <= 0)
            Fall(damageType);
        ShowDamageTo(hitOwner, damage, damageType, isCrit: false);
    }

    protected override void PlayUnderAttackSound() => Narrator.Instance.OrNull()?.playInhibitorIsUnderAttackSound(gameTeam);

    protected override void AnnounceFall()
    {
        const string message = "The book has been opened";
        if (NetworkUtils.IsDebug)
            showMessage("undefined", message);
        TellOthers(nameof(showMessage), "undefined", message);
        FireEventDown();
        Narrator.Instance.OrNull()?.playInhibitorIsDownSound(gameTeam);
    }

    [Remote(From.Server)]
    public void FireEventDown()
    {
        OnInhibitorDown?.Invoke();
        TellOthers(nameof(FireEventDown));
    }

    [Remote(From.Server)]
    public void FireEventBackUp()
    {
        OnInhibitorBackUp?.Invoke();
        Narrator.Instance.OrNull()?.playInhibitorIsBackUpSound(gameTeam);
        TellOthers(nameof(FireEventBackUp));
    }

    protected override void WriteState(Packet state)
    {
        state.Write((byte)objectState);
        state.Write(dead);
    }

    /// <summary>Late joiners find it open.</summary>
    protected override void ReadState(Packet state, double sentAt)
    {
        (objectState, dead) = ((ObjectState)state.Read<byte>(), state.Read<bool>());
        if (dead)
            ShowOpening();
    }

    void ShowOpening()
    {
        if (MeshCollider != null)
            MeshCollider.IsOn = false;
        if (localOpening)
            return;
        localOpening = true;
        animator?.Trigger("opening");
        if (NetworkUtils.IsClientOrDebug)
            destroyedEffect?.SetActive(true);
    }
}

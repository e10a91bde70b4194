using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// A cloud that hides the ninja and the friends around him from the other team, and heals him meanwhile.
/// His next basic attack after that counts twice.
/// </summary>
public sealed class T_500Effect : AreaEffect
{
    const int heals = 3;
    const float healShare = 0.33f;

    readonly List<InvisiblePlayer> _listOfInvisiblePlayers = [];
    OwedChanges.Entry? power;
    bool isCharged;

    protected override bool Concerns(ObjectActor actor) => actor.IsHero() && actor.gameTeam == gameTeam;

    public override void OnReused()
    {
        _listOfInvisiblePlayers.Clear();
        lifetime = MathF.Max(heals + 1, OwnerWeapon(2).cooldown - 1);
        base.OnReused();
        AtEnd(() => Log.Info("T500 disabled"));
        var superStrike = new OnceShootChangeAnimation("StrikeSuper");
        Hero.Vkf.GetCurrentAnimatorControllerStrategy.SetNewSetOfAnimation(superStrike);
        AtEnd(superStrike.ForceBackToStandardSet);
        if (!NetworkUtils.IsServerOrDebug)
            return;
        power = Lend(owner!.Owed.Show("VFX.Power"));
        isCharged = true;
        Hero.OnBombStartTouchdown += ShowNinja;
        AtEnd(() => Hero.OnBombStartTouchdown -= ShowNinja);
        AtEnd(MakeAllActorsVisible);
        Run(MakeTeamPlayerInvisible());
        Run(Heal());
    }

    IEnumerator<Wait> MakeTeamPlayerInvisible()
    {
        yield return new WaitForColliderInitialization();
        foreach (var hero in GetObjectActorsAround())
            _listOfInvisiblePlayers.Add(new(hero));
    }

    IEnumerator<Wait> Heal()
    {
        Log.Info("T500 -> wait for  invisible timeout");
        var amount = owner!.maxHealth * OwnerWeapon(2).GetSpecialParameters("maxHealPercent") * healShare;
        for (var heal = 0; heal < heals; heal++)
        {
            Log.Info($"T500 timeout - {heal}");
            yield return Wait.Seconds(1);
            owner.addHealth(amount);
            owner.TellHeal(amount);
        }
        Log.Info("call MakeAllActorsVisible");
        MakeAllActorsVisible();
        OnBasicAttack(StrikeTwice);
        Hero.OnWeaponActivated += PutOut;
        AtEnd(() => Hero.OnWeaponActivated -= PutOut);
    }

    void MakeAllActorsVisible()
    {
        foreach (var hidden in _listOfInvisiblePlayers)
            hidden.MakeHeroVisible();
        _listOfInvisiblePlayers.Clear();
    }

    void ShowNinja() => _listOfInvisiblePlayers.Find(hidden => hidden.Actor == owner)?.MakeHeroVisible();

    /// <summary>Whatever he does when he is seen again shows what he is up to.</summary>
    void PutOut(int slot, bool isChosen)
    {
        if (!owner!.invisible)
            power!.Return();
    }

    void StrikeTwice(ObjectActor? receiver)
    {
        if (!isCharged || receiver is not { dead: false })
            return;
        isCharged = false;
        power!.Return();
        receiver.hit(OwnerWeapon(0).damage, owner, EffectTypes.Type.shotStrike, Spares(receiver), DamageType.Magic);
    }
}

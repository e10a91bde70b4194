using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>An enemy hero comes, and is gone again: there was a catapult under the grass.</summary>
public sealed class TrapActivationOnEnemy : StoryTask
{
    const float comes = 2, flies = 1.5f, longest = 8;

    // ---- set by the scene
    public TutorialHeroInfoTeacher enemyHero = null!;
    public Transform trap = null!;

    protected override IEnumerator<Wait> Film()
    {
        enemyHero.SetHeroActive(true);
        enemyHero.SetHeroMovement(trap, ignoreDistance: true);
        yield return Run(Show(enemyHero.Hero.Transform, comes));
        yield return Run(Say(enemyHero, "SparkyFoundYa"));
        var begun = Clock.Now;
        yield return Wait.Until(() => Clock.Now - begun > longest
            || System.Numerics.Vector3.Distance(enemyHero.Hero.meshTransform.Position, trap.Position) < 2);
        VisualEffectController.ShakeView();
        SoundManager.PlayOneOf("building_falls", trap.Position);
        yield return Wait.Seconds(flies);
        enemyHero.Leave();
        yield return Run(Say(amy, "IHaveToRemember"));
    }

    protected override void Begin()
    {
        enemyHero.Leave();
        MissionComplete();
    }
}

/// <summary>Somebody new stands among the own minions, and that isn't good for them.</summary>
public sealed class EnemyHeroIntroduction : StoryTask
{
    const float looks = 5, health = 400, apart = 1.6f;
    const int count = 3;

    // ---- set by the scene
    public TutorialHeroInfoTeacher _enemyHero = null!;

    /// <summary>The own minions, who have met him.</summary>
    public Template minion = null!;

    protected override IEnumerator<Wait> Film()
    {
        _enemyHero.SetHeroActive(true);
        _enemyHero.Hero.OnceItHasBegun(() => _enemyHero.Hero.weapons[0]!.damage = 0);
        for (var number = 0; number < count; number++)
        {
            var one = TrainingMinion.Make(this, minion, TrainingMinion.DedicateMinionSpawnPosition(_enemyHero.Hero.meshTransform.Position, number, apart),
                damage: 0, health, _ => { }, myHeroInfo.gameTeam);
            one.StandFast();
            one.Wake();
            if (number == 0)
                _enemyHero.Fight(one);
        }
        yield return Run(Say(heroTeacher, "lesson_trouble1", "lesson_trouble2"));
        yield return Run(Show(_enemyHero.Hero.Transform, looks));
        yield return Run(Say(heroTeacher, "lesson_help_them"));
    }

    protected override void Begin()
    {
        _enemyHero.SetHeroActive(true);
        _enemyHero.Hero.weapons[0]!.damage = 0;
        MissionComplete();
    }
}

/// <summary>The first duel. The other one hurts only at its beginning, and leaves a box.</summary>
public sealed class FirstHeroFight : TutorialTask
{
    const float hurts = 1;

    // ---- set by the scene
    public TutorialHeroInfoTeacher enemyHero = null!;
    public Template powerUp = null!;

    public override void ActivateTask()
    {
        uiTutorialControl.EnableMovement();
        for (var slot = 1; slot <= 2; slot++)
            Allow(myHeroInfo, slot, isAllowed: true);
        enemyHero.SetHeroActive(true);
        enemyHero.Fight(myHeroInfo);
        enemyHero.Hero.OnDeath += _ => MissionComplete();
        After(hurts, () => enemyHero.Hero.weapons[0]!.damage = 0);
        ShowAttackButton(0);
        PointTo(enemyHero.Hero.meshTransform);
        ShowTip();
    }

    public override void MissionComplete()
    {
        GetPowerUp.Drop(powerUp, enemyHero.Hero.meshTransform.Position with { Y = 0 });
        enemyHero.Leave();
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}

/// <summary>Others who fight on the own side.</summary>
public sealed class BotsInAction : TutorialTask
{
    const int shown = 3;
    const float looks = 5;

    public override void ActivateTask() => ShowUI?.Invoke(this);
    public override void ConstructElementOnUIClosed() => Run(ShowBotsInAction());

    IEnumerator<Wait> ShowBotsInAction()
    {
        foreach (var friend in GameVars.heroesList.Where(hero => hero.gameTeam == GameVars.gameTeam && hero != myHeroInfo).Take(shown).ToArray())
        {
            uiTutorialFilmEffect.SetFilmMode(friend.Transform);
            yield return Wait.Seconds(looks);
        }
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        MissionComplete();
    }
}

/// <summary>From here on nobody tells the player what to do, until the enemy's town hall has fallen.</summary>
public sealed class OpenFight : TutorialTask
{
    const float waits = 1;

    // ---- set by the scene
    public MinionCreation _minionCreationEnemyTeam = null!, _minionCreationMyTeam = null!;
    public MainBase mainBase = null!;
    public Action<HeroInfo>? Celebrate;

    public override void ActivateTask() => ShowUI?.Invoke(this);

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.RemoveFilmMode(myHeroInfo.Transform);
        uiTutorialControl.EnableMovement();
        for (var slot = 1; slot < myHeroInfo.weapons.Length; slot++)
            Allow(myHeroInfo, slot, isAllowed: true);
        for (var kind = 0; kind < 3; kind++)
            ShowAttackButton(kind);
        uiTutorialControl.Keys.Hide();
        After(waits, uiTutorialControl.ActivateAllUIElements);
        WaveFight.OpenLane(_minionCreationMyTeam, _minionCreationEnemyTeam);
        mainBase.BaseDestroyed += () =>
        {
            Celebrate?.Invoke(myHeroInfo);
            After(GameVars.GAMEOVER_TIME + 1, MissionComplete);
        };
    }
}

/// <summary>The teacher leaves, both sides' waves keep coming, and the enemy's town hall is open.</summary>
public sealed class GoAndFight : StoryTask
{
    const float leaves = 2.5f;

    // ---- set by the scene
    public Transform pointForTeacherToGo = null!;
    public MinionCreation _minionCreationEnemyTeam = null!, _minionCreationMyTeam = null!;
    public MainBase mainBase = null!;
    public Action<HeroInfo>? Celebrate;

    protected override IEnumerator<Wait> Film()
    {
        yield return Run(Say(heroTeacher, "IWillProtectTheBase", "WaitForGrumpers"));
        heroTeacher.SetHeroMovement(pointForTeacherToGo, ignoreDistance: true);
        amy.SetHeroMovement(pointForTeacherToGo, ignoreDistance: true);
        yield return Wait.Seconds(leaves);
    }

    protected override void Begin()
    {
        heroTeacher.SetHeroActive(false);
        amy.SetHeroActive(false);
        WaveFight.OpenLane(_minionCreationMyTeam, _minionCreationEnemyTeam);
        PointTo(mainBase.Transform);
        Run(ShowTowerKeyNear(mainBase));
        mainBase.BaseDestroyed += () =>
        {
            StopRoutines();
            uiTutorialControl.Keys.Hide();
            Celebrate?.Invoke(myHeroInfo);
            After(GameVars.GAMEOVER_TIME + 1, MissionComplete);
        };
    }
}

/// <summary>An enemy hero has been among the minions. The player and his teacher see to it.</summary>
public sealed class MinionRevangePhaseFirst : StoryTask
{
    const float looks = 1.5f, half = 0.5f, further = 1.3f, harmless = 40, health = 50, between = 0.6f, apart = 1.8f;
    const int count = 4;

    readonly List<HeroInfo> fallen = [];

    // ---- set by the scene
    public TutorialHeroInfoTeacher _enemyHero = null!;
    public Template minion = null!;

    protected override string Reminder => "lesson_avenge";

    protected override IEnumerator<Wait> Film()
    {
        _enemyHero.SetHeroActive(true);
        var foe = _enemyHero.Hero;
        for (var number = 0; number < count; number++)
            fallen.Add(TrainingMinion.Make(this, minion, TrainingMinion.DedicateMinionSpawnPosition(foe.meshTransform.Position, number, apart), damage: 0, health,
                _ => { }, myHeroInfo.gameTeam));
        yield return Run(Show(foe.Transform, looks));
        foreach (var one in fallen)
        {
            foe.meshTransform.LookAt(one.meshTransform.Position with { Y = foe.meshTransform.Position.Y });
            foe.Vkf.GetAnimationController.SetStrike("Strike");
            yield return Wait.Seconds(between);
            one.LieDown();
        }
        yield return Run(Say(_enemyHero, "lesson_boast"));
        yield return Run(Say(heroTeacher, "lesson_late", "lesson_avenge"));
    }

    protected override void Begin()
    {
        _enemyHero.SetHeroActive(true);
        ShareHealth();
        var foe = _enemyHero.Hero;
        foe.health *= half;
        (foe.weapons[0]!.range, foe.weapons[0]!.damage) = (foe.weapons[0]!.range * further, harmless);
        foe.OnDeath += Fallen;
        heroTeacher.Hero.weapons[0]!.damage = 0;
        heroTeacher.Fight(foe);
        PointTo(foe.meshTransform);
    }

    void Fallen(ObjectActor foe) => MissionComplete();

    public override void MissionComplete()
    {
        fallen.ForEach(one => one.Object.Destroy()); // they have been avenged, and are up and away
        _enemyHero.Hero.OnDeath -= Fallen;
        _enemyHero.Leave();
        myHeroInfo.health *= half;
        heroTeacher.DisableHeroMovement();
        base.MissionComplete();
    }
}

/// <summary>Only the first ability hurts this one, until it has been used.</summary>
public sealed class MinionRevangePhaseSecond : TutorialTask
{
    const int slot = 1;
    const float weak = 15, strikes = 350, strong = 50;

    // ---- set by the scene
    public TutorialHeroInfoTeacher _enemyHero = null!;

    public override void ActivateTask()
    {
        uiTutorialControl.DisableMovement();
        _enemyHero.SetHeroActive(true);
        _enemyHero.Hero.OnDeath += Fallen;
        _enemyHero.Hero.OnceItHasBegun(() =>
        {
            myHeroInfo.weapons[0]!.damage = 0;
            SetEnemyHeroNormalDamage();
        });
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        PointTo(_enemyHero.Hero.meshTransform);
        Teach(slot, () => _enemyHero.IsHere ? _enemyHero.Hero.meshTransform : null);
        ShowTip();
        gameManager.WeaponActivated += WeaponActivated;
    }

    void WeaponActivated(int activated)
    {
        if (activated != slot)
            return;
        gameManager.WeaponActivated -= WeaponActivated;
        myHeroInfo.weapons[0]!.damage = strong;
        SetEnemyHeroNormalDamage();
    }

    void SetEnemyHeroNormalDamage()
    {
        var foe = _enemyHero.Hero;
        foe.weapons[0]!.damage = weak;
        foe.hit(MathF.Min(strikes, foe.health / 2), null, EffectTypes.Type.shotStrike, 0, DamageType.Physical);
    }

    void Fallen(ObjectActor foe) => MissionComplete();

    public override void MissionComplete()
    {
        gameManager.WeaponActivated -= WeaponActivated;
        _enemyHero.Hero.OnDeath -= Fallen;
        _enemyHero.Leave();
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}

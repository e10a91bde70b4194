/*
 * Drives a unit from its state, its target and the walk marker TargetObj. Step hands over to
 * serverUpdate, which decides on walking and attacks, or to clientUpdate, which predicts the
 * player's own hero and merely animates others. Their decisions pass through updateHeroState,
 * which stores the state and halts or frees the agent. LateStep then feeds the animation's
 * movement back into the agent, so the pace comes from the clip. Created has to run first, as it
 * finds heroInfo and picks the animation controller that the other methods use.
 */
using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Sits on the model of every walking unit: turns its state, target and walk marker into motion and animation,
/// and knows who is near.
/// </summary>
public abstract partial class vkf_base : Component, IHearClips
{
    /// <summary>
    /// The delay is in seconds; the two dumps are the share of the remaining turn made per smooth
    /// call, so a larger one turns faster.
    /// </summary>
    const float delayDying = 0.15f, normalSpeed = 1, rotationDump = 0.3f, rotationDumpWithStick = 0.4f;
    const int stepsOfMiniMinion = 3;

    /// <summary>The walkable area that lava covers.</summary>
    public const string LavaMask = "LavaCenter";
    /// <summary>
    /// An index, not a mask: it has to be shifted into a bit before it meets Agent.Areas.
    /// </summary>
    static readonly int lavaArea = Walking.AreaOf(LavaMask);

    /// <summary>Ground that carries off whoever steps on it.</summary>
    public const string Passage = "Passage";
    static readonly int passageArea = Walking.AreaOf(Passage);

    /// <summary>
    /// Counts down the steps that a mini minion sits out.
    /// </summary>
    int stepsToUpdate;
    bool inAttack, deathIsDone, criticalPath, isSteered;
    /// <summary>
    /// The goal for which isSteered was last decided; MindPassages decides anew only when the
    /// marker has moved.
    /// </summary>
    Vector3 knownGoal;

    public HeroInfo heroInfo = null!;

    // ---- set on the template
    public VFXHit? vfxHit;
    public VFX? vfx;
    public IceHallEffect? iceHallEffect;
    /// <summary>
    /// Only the value 2 brings in the second strike clip; any other leaves the single "Strike".
    /// </summary>
    public int maxDefaultAttacks = 1;

    /// <summary>The marker that the unit walks to; it rests on the unit while that stands.</summary>
    public Transform TargetObj { get; set; } = null!;
    public Animator? Animator { get; set; }
    public Agent? Agent { get; set; }
    public IAnimationController GetAnimationController { get; private set; } = null!;
    public IAnimatorBasicAttackControllerStrategy GetCurrentAnimatorControllerStrategy { get; private set; } = null!;

    /// <summary>A strike is committed and can't be taken back.</summary>
    public bool WeaponLocked { get; set; }

    public bool InAttack
    {
        get => inAttack;
        set
        {
            inAttack = value;
            // Ending an attack also ends a forced one, which frees rotateHeroTowardPoint again;
            // starting an attack leaves the flag as it was.
            inForcedAttack &= value;
            GetAnimationController.SetInAttack(value);
        }
    }

    protected override void Created()
    {
        base.Created();
        // The unit's data sits on the parent of the model, so this component can't work without a
        // parent that has a HeroInfo.
        heroInfo = Object.Transform.Parent!.Get<HeroInfo>()!;
        Agent ??= Get<Agent>();
        // A ClipPlayer that is on wins over an Animator. Either branch must report the end of the
        // dying clip to FinishedDeadAnimation, or the death is never completed.
        if (Get<ClipPlayer>() is { IsOn: true } clips)
        {
            // The first weapon event sets the step of firing; without events it is 0.
            var fireSteps = heroInfo.animationFireController.weaponEvents.FirstOrDefault()?.FireOnFrame ?? 0;
            var legacy = new AnimationControllerLegacy(this, clips, fireSteps);
            legacy.fireWeapon += fireWeapon;
            legacy.fireWeapon += showHit;
            legacy.weaponUnlock += weaponUnlock;
            legacy.onDead += FinishedDeadAnimation;
            GetAnimationController = legacy;
        }
        else
        {
            Animator ??= Get<Animator>()!;
            Animator.StateEntered += state =>
            {
                vfx.OrNull()?.showVFX(AnimationStates.WeaponOf(state));
                if (state == AnimationStates.Dead)
                    FinishedDeadAnimation();
            };
            Animator.StateLeft += state => ExitAnimation(AnimationStates.WeaponOf(state));
            GetAnimationController = new AnimationController(Animator, heroInfo);
        }
        GetCurrentAnimatorControllerStrategy = new AnimatorBasicAttackControllerSwitcher(maxDefaultAttacks == 2 ? ["Strike", "Strike0b"] : ["Strike"]);
    }

    protected override void Started()
    {
        base.Started();
        // The agent runs where movement is decided: on the server, and on the client for the
        // player's own hero, which clientUpdate walks ahead.
        if (Agent != null && (NetworkUtils.IsServerOrDebug || heroInfo.isMyHero()))
            Agent.IsOn = true;
        updateAnimatorSpeed();
        RegisterListeners(heroInfo);
        if (heroInfo.IsHero())
            iceHallEffect.OrNull()?.InitializeHero(heroInfo);
        if (heroInfo.animationFireController is { isManualEventsEnabled: true,
            manualAnimationType: AnimationFireController.ManualAnimationType.RegulateSpeed } settings)
        {
            // Applied once by hand for the present value, then on each change. An attack speed of
            // 1500 at 24 frames gives 1.5, at 48 frames 3.
            FollowAttackSpeed(heroInfo.AttackSpeed.Value);
            heroInfo.AttackSpeed.Changed += FollowAttackSpeed;

            void FollowAttackSpeed(float value) => GetAnimationController.SetBasicAttackSpeed(value / 1000 * (settings.animationFrameRate / 24f));
        }
    }

    protected override void Enabled()
    {
        base.Enabled();
        if (heroInfo.sensor.OrNull()?.Get<Sensor>() is not { } sensor)
            return;
        sensor.triggerEntered += OnSensorEnter;
        sensor.triggerExited += OnSensorExit;
    }

    protected override void Disabled()
    {
        // Takes off what Enabled put on, so that switching the component off and on doesn't handle
        // an event twice.
        if (heroInfo.sensor.OrNull()?.Get<Sensor>() is { } sensor)
        {
            sensor.triggerEntered -= OnSensorEnter;
            sensor.triggerExited -= OnSensorExit;
        }
        base.Disabled();
    }

    public void RegisterListeners(HeroInfo owner)
    {
        if (NetworkUtils.IsServerOrDebug)
            for (var slot = 0; slot < owner.weapons.Length; slot++)
                setWeaponAction(slot);
        // Removing first keeps a single subscription when this is called again for the same owner.
        owner.OnDeath -= ResetOnDeath;
        owner.OnDeath += ResetOnDeath;
    }

    public void UnregisterListeners(HeroInfo owner) => owner.OnDeath -= ResetOnDeath;

    void ResetOnDeath(ObjectActor actor) => reset();

    // ---- each step

    protected override void Step()
    {
        // While the game is blocked the unit is halted in each step, and neither decisions nor the
        // controller's UpdateLoop run.
        if (GameVars.GameBlocked)
        {
            updateHeroState(ObjectActor.ObjectState.stay);
            return;
        }
        // Mini minions are many and small: one step in three is enough.
        if (heroInfo.IsNpcMiniMinion() && --stepsToUpdate > 0)
            return;
        // From 3 the counter goes to 2 and 1, which skip, then to 0, which runs. It starts at 0,
        // so the very first step runs too.
        stepsToUpdate = stepsOfMiniMinion;
        if (NetworkUtils.IsServerOrDebug)
            serverUpdate();
        else
            clientUpdate();
        GetAnimationController.UpdateLoop();
    }

    void serverUpdate()
    {
        // A disabled or dead unit decides nothing, but its state is still applied at the end,
        // which is how "die" gets carried out.
        if (!heroInfo.IsDisabled && !heroInfo.dead)
        {
            heroInfo.TakeUpBomb();
            var isWaiting = heroInfo.TakeUpAbility();
            if (!InAttack && heroInfo.IsHeldUp)
                heroInfo.WalkOn();
            // Comes before the attack below, so that a target chosen here can be struck in the
            // same step.
            if (heroInfo.Alert && heroInfo.autoAttack)
                HandleAutoAttack();
            if (!InAttack)
                walkViaAgent();
            var ready = !isWaiting && (heroInfo.ActiveWeapon is { available: true } || heroInfo.HasOtherThingInHand);
            // A target in AttackTarget2 goes before forcedTarget, which gets its turn only when
            // the former is null.
            if (ready && heroInfo.AttackTarget2 is { } target)
                attackAction(target, hideTargetIndicator: false);
            else if (ready && heroInfo.forcedTarget != null)
                ForcedAttack(heroInfo.forcedTarget);
            else if (ready && !InAttack && heroInfo.objectState == ObjectActor.ObjectState.strike && heroInfo.IsHero())
                heroInfo.objectState = ObjectActor.ObjectState.stay; // there is nobody left to strike
            else if (!isWaiting && !InAttack && heroInfo.IsSentToNextFoe)
                GoFor(heroInfo.AttackTarget2!);
        }
        // Applies whatever state the calls above have left behind, also when they only wrote the
        // field.
        updateHeroState(heroInfo.objectState);
    }

    /// <summary>The player's own hero walks ahead of the server's answer; others are put where the stream says.</summary>
    void clientUpdate()
    {
        // Others have no decisions to make here; the walk clip merely follows the state.
        if (!heroInfo.isMyHero())
        {
            GetAnimationController.SetWalkSpeed(heroInfo.objectState == ObjectActor.ObjectState.walk ? 1 : 0);
            return;
        }
        if (heroInfo.dead || heroInfo.IsHeroOnGlider)
            return;
        if (heroInfo.IsLedByRoom)
        {
            disablePrediction();
            // Pins the marker to the hero, so that he counts as arrived when he walks by himself
            // again and doesn't set off for an old goal.
            TargetObj.Position = Transform.Position;
            GetAnimationController.SetWalkSpeed(heroInfo.objectState == ObjectActor.ObjectState.walk ? 1 : 0);
            return;
        }
        if (!InAttack && !heroInfo.IsRooted && !heroInfo.IsDisabled)
        {
            heroInfo.Prediction = true;
            // Derived from the distance in each step, so an earlier state doesn't survive here. It
            // must be set before walkViaAgent, which moves only in "walk".
            heroInfo.objectState = HasArrived() ? ObjectActor.ObjectState.none : ObjectActor.ObjectState.walk;
            walkViaAgent();
        }
        updateHeroState(heroInfo.objectState);
    }

    /// <summary>Stores the state and does at once what it asks for.</summary>
    public void updateHeroState(ObjectActor.ObjectState state)
    {
        heroInfo.objectState = state;
        if (iceHallEffect is { IceEffectActive: true })
            iceHallEffect.ChangeState(state, TargetObj.Position);
        switch (state)
        {
            case ObjectActor.ObjectState.none:
                GetAnimationController.SetWalkSpeed(0);
                break;
            case ObjectActor.ObjectState.stay:
                Halt();
                if (heroInfo.IsHero())
                    heroInfo.objectState = ObjectActor.ObjectState.none; // heroes never rest in "stay"
                break;
            // Has to stand before the general walk case, which would set a rooted minion going.
            case ObjectActor.ObjectState.walk when heroInfo.IsMinion() && heroInfo.IsRooted:
                updateHeroState(ObjectActor.ObjectState.stay);
                break;
            case ObjectActor.ObjectState.walk:
                if (Agent != null)
                    Agent.IsStopped = false;
                GetAnimationController.SetWalkSpeed(1);
                break;
            case ObjectActor.ObjectState.strike or ObjectActor.ObjectState.dead:
                Halt();
                break;
            case ObjectActor.ObjectState.die:
                // Must precede activateAgent below, because Halt stops only an agent that is still
                // on.
                Halt();
                if (GetAnimationController.State != AnimationStates.Dying)
                    After(delayDying, () =>
                    {
                        if (heroInfo.dead) // elixir may have lifted him up already
                            GetAnimationController.SetDie();
                    });
                activateAgent(false);
                // Limbo has no case here, so later steps don't schedule the dying again while the
                // clip plays. FinishedDeadAnimation leads on to "dead".
                heroInfo.objectState = ObjectActor.ObjectState.limbo;
                break;
        }
    }

    void Halt()
    {
        disablePrediction();
        GetAnimationController.SetWalkSpeed(0);
        if (Agent is { IsOn: true })
            (Agent.IsStopped, Agent.Velocity) = (true, Vector3.Zero);
    }

    // ---- walking

    void walkViaAgent()
    {
        // Reaching this on the server means the unit is alive, so its next death may be counted
        // again.
        deathIsDone = false;
        if (Agent is not { IsOn: true })
        {
            updateHeroState(ObjectActor.ObjectState.stay);
            return;
        }
        // Without a current weapon the unit turns as well; only a rotatable weapon spares it.
        if (heroInfo.objectState == ObjectActor.ObjectState.strike && heroInfo.currentWeapon is not { IsRotatable: true })
            rotateHeroTowardPoint(TargetObj.Position, smooth: false); // between two strikes
        if (heroInfo.objectState != ObjectActor.ObjectState.walk)
            return;
        // The path is cleared before heroInfo hears of the arrival, so an order given in reply
        // isn't wiped out by this clearing.
        if (HasArrived())
        {
            criticalPath = false;
            Agent.ClearPath();
            heroInfo.HasArrived();
            updateHeroState(ObjectActor.ObjectState.stay);
            return;
        }
        if (heroInfo.IsHero())
            MindPassages();
        // Accepted but without a path counts as arrival, which keeps the unit from walking on the
        // spot.
        if (Agent.WalkTo(TargetObj.Position))
        {
            criticalPath = false;
            if (!Agent.HasPath)
            {
                heroInfo.HasArrived();
                updateHeroState(ObjectActor.ObjectState.stay);
                return;
            }
            // Faces the next corner of the path, not the goal, which may lie behind a wall.
            rotateHeroTowardPoint(Agent.SteeringTarget, smooth: false);
        }
        else if (heroInfo.IsMinion())
        {
            // A lane minion that has lost its way tries a place nearby.
            criticalPath = true;
            TargetObj.Position = NavigationUtils.GetRandomPointInAreaNullable(TargetObj.Position, 4) ?? TargetObj.Position;
        }
    }

    /// <summary>Nobody's way leads into a manhole or portal by chance, also not to a place beside it. Who is sent there, or steered, goes in.</summary>
    void MindPassages()
    {
        const float ahead = 5.5f; // the stick and the arrow keys point less far
        var goal = TargetObj.Position;
        var isNear = ((goal - Transform.Position) with { Y = 0 }).Length() < ahead;
        // Judged once per goal. A goal 5 away counts as steered for a player without a target; one
        // 8 away doesn't, and stays so even as the hero draws near, so he still goes around the
        // passage.
        if (goal != knownGoal)
            (knownGoal, isSteered) = (goal, isNear && heroInfo is { isBot: false, AttackTarget2: null });
        var goesIn = isNear && (isSteered || IsOnPassage(goal)) || IsOnPassage(Transform.Position); // whoever stands there finds his way out
        // Switches just the passage bit and leaves the other areas alone. It must happen before
        // WalkTo so that the path heeds it.
        Agent!.Areas = goesIn ? Agent.Areas | 1 << passageArea : Agent.Areas & ~(1 << passageArea);
    }

    static bool IsOnPassage(Vector3 place) => Walking.Nearest(place, 0, out _, 1 << passageArea);

    bool HasArrived()
    {
        // The predicted hero stops within 1 of the marker, others within the agent's stopping
        // distance, or exactly on it without an agent. Height doesn't count.
        var reach = !NetworkUtils.IsServer && heroInfo.isMyHero() ? 1 : Agent?.StoppingDistance ?? 0;
        var way = (TargetObj.Position - Transform.Position) with { Y = 0 };
        return way.Length() <= reach;
    }

    /// <summary>The walk clip carries the unit; the agent keeps it on the ground and off the others.</summary>
    protected override void LateStep()
    {
        // A step without time would divide by zero below.
        if (heroInfo.dead || Clock.Delta <= 0)
            return;
        var carried = GetAnimationController.deltaPosition;
        // Turns distance into speed: 0.1 carried in 0.02 seconds gives 5. Without a running agent
        // only a predicting unit is moved, directly.
        if (Agent is { IsOn: true })
            Agent.Velocity = carried / Clock.Delta;
        else if (heroInfo.Prediction)
            Transform.Position += carried;
    }

    /// <summary>
    /// Yields to a forced attack, which holds its own direction; ForceRotateHeroTowardPoint turns
    /// regardless.
    /// </summary>
    public virtual void rotateHeroTowardPoint(Vector3 point, bool smooth)
    {
        if (!inForcedAttack)
            ForceRotateHeroTowardPoint(point, smooth);
    }

    public void ForceRotateHeroTowardPoint(Vector3 point, bool smooth)
    {
        // Flattened so that the unit doesn't tilt; a point practically underfoot gives no
        // direction and is ignored.
        var wanted = (point - Transform.Position) with { Y = 0 };
        if (wanted.Length() < 1e-3f)
            return;
        // Leaning on the present way softens turns, but never so much that a hero runs away from a point close behind it.
        if (heroInfo.IsHero())
            wanted = wanted * MathF.Max(1, 1.5f / wanted.Length()) + Transform.Forward;
        // For a point 0.5 straight behind, the way is stretched to 1.5 and the forward 1 taken
        // off, which leaves 0.5 backward: he still turns round.
        var turned = Turn.Heading(Turn.HeadingOf(wanted));
        var share = heroInfo.isMyHero() && GameVars.PlayerUseJoystick ? rotationDumpWithStick : rotationDump;
        Transform.Rotation = smooth ? Quaternion.Slerp(Transform.Rotation, turned, share) : turned;
    }

    public void TurnAgentAndControl(bool enable)
    {
        // Halts while the agent may still be on, before navigation is taken away.
        updateHeroState(ObjectActor.ObjectState.stay);
        if (Agent == null)
            return;
        // A dead unit loses navigation even when enabling is asked for.
        if (enable && !heroInfo.dead)
            NavigationUtils.EnableNavigation(Agent);
        else
            NavigationUtils.DisableNavigation(Agent);
    }

    public void activateAgent(bool activate)
    {
        if (NetworkUtils.IsServerOrDebug && Agent != null)
            Agent.IsOn = activate;
    }

    /// <summary>The hero's owner has changed. Who is dead, flies or is carried somewhere doesn't walk meanwhile.</summary>
    public void takeOwner()
    {
        if (Agent != null && !heroInfo.dead && !heroInfo.IsHeroOnGlider && !heroInfo.Owed.IsOffItsPath)
            Agent.IsOn = true;
    }

    public void disablePrediction() => heroInfo.Prediction = false;

    public void ClearPath() => Agent.OrNull()?.ClearPath();

    public void SetLavaMask(bool set)
    {
        if (Agent != null)
            Agent.Areas = set ? Agent.Areas | 1 << lavaArea : Agent.Areas & (1 << lavaArea ^ 0xFF);
    }

    public void ActivateIceHall(bool activate)
    {
        if (iceHallEffect != null)
            iceHallEffect.IceEffectActive = activate;
    }

    public void stun(float speed) => GetAnimationController.Stun(speed);
    public void unstun() => GetAnimationController.Unstun(normalSpeed);
    public void updateAnimatorSpeed() => GetAnimationController.SetRunningSpeed(heroInfo.speed);

    public void controlPointReached(ObjectActor point)
    {
        // Only points listed as static targets are dropped; others are left alone.
        if (heroInfo.staticTargets.Contains(point))
            heroInfo.removeFromList(point);
    }

    // ---- clips

    public void OnClipEvent(string name, int value)
    {
        // Clip events arrive by name and reach the same handlers that Created wires to the legacy
        // controller. Unknown names are ignored.
        switch (name)
        {
            case "fireWeapon": fireWeapon(value); break;
            case "weaponUnlock": weaponUnlock(value); break;
            case "showHit": showHit(value); break;
            case "FinishedDeadAnimation": FinishedDeadAnimation(); break;
        }
    }

    void showHit(int index)
    {
        if (GameVars.wEffects && NetworkUtils.IsClientOrDebug)
            vfxHit.OrNull()?.showHit(index);
    }

    public virtual void FinishedDeadAnimation()
    {
        // More than one source can report the end of the clip, so deathIsDone lets killed run once
        // per death. A unit revived meanwhile is no longer dead and is passed over.
        if (!NetworkUtils.IsServerOrDebug || deathIsDone || !heroInfo.dead)
            return;
        deathIsDone = true;
        updateHeroState(ObjectActor.ObjectState.dead);
        heroInfo.killed(removing: false);
    }

    public virtual void reset()
    {
        WeaponLocked = false;
        // Goes through the property, so the forced attack and the controller are reset too.
        InAttack = false;
    }
}

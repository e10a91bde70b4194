using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Into the arena under a glider.</summary>
public partial class HeroInfo
{
    const int AreaForLanding = 50, HeroFallFromGliderSpeed = 35;
    const float wellAtHome = 0.5f, homeReach = 20, beforeFight = 0.08f, longFlight = 20;

    /// <summary>In the air nothing hits him, and he uses nothing, whatever ends meanwhile.</summary>
    OwedChanges.Entry? aloft;

    public HangGlider? hangGlider;
    public IHangGliderController? hangGliderController;
    public GliderState gliderState;
    public Vector3 gliderTargetPosition, landingPosition;

    /// <summary>The stream may switch the own hero's agent on.</summary>
    public bool AgentEnableAlowed = true;
    public bool IsHeroOnGlider { get; set; }

    /// <summary>It waits for him, or carries him.</summary>
    public bool IsUnderGlider => hangGlider != null && hangGlider.Object.IsActive;
    public bool usedGlider { get; set; }
    public Action<bool>? OnGliderStateChanged;

    /// <summary>The first glider stays the hero's own.</summary>
    public void RegisterGlider(HangGlider glider)
    {
        if (hangGlider == null)
            hangGlider = glider;
        hangGlider.RegisterHero(this);
    }

    /// <param name="wanted">Where a bot flies to.</param>
    public void ResetGlider(Vector3? wanted = null)
    {
        if (hangGlider == null)
            return;
        hangGlider.RegisterHero(this);
        hangGlider.OnBoard -= HangGliderOnBoard;
        hangGlider.OnBoard += HangGliderOnBoard;
        SetHeroOnGlider(false);
        SetDisablednavigationMovement(true);
        gliderState = GliderState.wait;
        if (isBot)
            MakeWaypointChoice(wanted);
    }

    /// <summary>Whoever comes back to a fight has left his glider long ago. The room says whether it is there.</summary>
    public void RegisterHangGliderController(IHangGliderController controller)
    {
        if (!NetworkUtils.IsClient)
            ActivateGlider();
        hangGliderController = controller;
    }

    public void ActivateGlider() => hangGlider.OrNull()?.Object.SetActive(true);

    [Remote(From.Owner)]
    public void StartFlying()
    {
        if (NetworkUtils.IsServerOrDebug)
            hangGlider.OrNull()?.StartFlying();
        else
            TellServer(nameof(StartFlying));
    }

    public void HangGliderOnBoard(HeroInfo hero)
    {
        hangGlider!.OnBoard -= HangGliderOnBoard;
        ghost = true;
        showObject(false);
        SetDisablednavigationMovement(true);
        Vkf.TurnAgentAndControl(false);
        aloft = Owed.Join(Owed.Protect(), Owed.Silence());
        SetRenderHealthBar(false);
        SetHeroOnGlider(true);
        hangGliderController?.HangGliderOnBoard(this);
        hangGlider.OnHeroReleased -= HeroReleased;
        hangGlider.OnHeroReleased += HeroReleased;
        TellOwner(nameof(HangGliderOnBoard_Client));
        gliderState = GliderState.flight;
    }

    [Remote(From.Server)]
    public void HangGliderOnBoard_Client()
    {
        SetHeroOnGlider(true);
        hangGliderController?.HangGliderOnBoard(this);
        Vkf.TurnAgentAndControl(false);
        AgentEnableAlowed = false;
        EnableColliders(false);
        gliderState = GliderState.flight;
    }

    [Remote(From.Server)]
    public void SetHeroOnGlider(bool flag)
    {
        IsHeroOnGlider = flag;
        if (flag)
            Orders.Way = null;
        if (NetworkUtils.IsServer)
            TellOthers(nameof(SetHeroOnGlider), flag);
        else
            OnGliderStateChanged?.Invoke(flag);
    }

    // ---- up again

    /// <summary>Who has got well on his own base, with no enemy in sight, may take off there.</summary>
    public bool CanTakeOffAtHome => !dead && hangGlider != null && gliderState == GliderState.gone
        && !IsDisabled && !IsRooted && !isTeleporting && !this.IsActivatorPickedUp()
        && health >= wellAtHome * maxHealth && Vector3.Distance(meshTransform.Position, spawnPosition with { Y = meshTransform.Position.Y }) < homeReach
        && !GameVars.heroesList.Exists(other => other is { dead: false, invisible: false } && other.gameTeam != gameTeam
            && Vector3.Distance(other.meshTransform.Position, meshTransform.Position) < GameVars.SENSORRANGE);

    [Remote(From.Owner)]
    public void TakeOffAtHome()
    {
        if (!NetworkUtils.IsServerOrDebug)
            TellServer(nameof(TakeOffAtHome));
        else if (CanTakeOffAtHome)
            TakeOffHere();
    }

    /// <summary>Back under the glider, wherever the hero stands.</summary>
    /// <param name="wanted">Where a bot flies to.</param>
    public void TakeOffHere(Vector3? wanted = null)
    {
        var sky = meshTransform.Position with { Y = UltimateSpawnPosition.Y };
        DropEverything();
        Vkf.ClearPath();
        Vkf.Agent?.Warp(sky);
        meshTransform.Position = sky;
        ResetGlider(wanted);
        ActivateGlider();
        StartFlying();
    }

    // ---- steering

    [Remote(From.Owner)]
    public void MoveGlider(Vector2 force)
    {
        if (NetworkUtils.IsServerOrDebug)
            hangGlider.OrNull()?.SetForce(force);
        else
            TellServer(nameof(MoveGlider), force);
    }

    /// <summary>By stick, as the player sees the map.</summary>
    public void SetActionForGliderMobile(Vector2 stick)
    {
        if (hangGlider == null)
            return;
        var way = Vector3.Transform(new(stick.X, 0, stick.Y), Turn.Heading(InGameUtils.GetMapAngleForTeam(gameTeam)));
        MoveGLiderTowardPoint(hangGlider.Transform.Position with { Y = 0 } + way);
    }

    public void SetActionForGlider(GameVars.ClickState clickState, Vector3 screenPoint)
    {
        if (clickState == GameVars.ClickState.up || !Pick(screenPoint, maskGroundOnly, out var hit))
            return;
        press = null; // whoever was meant on the ground
        if (gliderState == GliderState.leave && clickState == GameVars.ClickState.down)
            Orders.Way = new(hit.Point); // there he goes when he is down
        MoveGLiderTowardPoint(hit.Point);
    }

    void MoveGLiderTowardPoint(Vector3 point)
    {
        if (isBot && GliderBotFlightController.instance is { newWay: true })
            point = gliderTargetPosition;
        MoveGlider(new(Turn.HeadingOf(point - hangGlider!.Transform.Position), 0));
    }

    /// <summary>
    /// A bot picks the place it flies to. When both sides fight for a building, and nobody threatens its own hall, it lands on its own side of that.
    /// Who is wanted elsewhere has been home already: he would come down where he took off, over and over.
    /// </summary>
    public void MakeWaypointChoice(Vector3? wanted = null)
    {
        if (GliderWayPoints.instance?.ChooseImportantWP(gameTeam, hangGlider!) is not { } wayPoint)
            return;
        var place = wayPoint.Transform.Position;
        if (wanted is null && TowerAttackManager.instance?.IsMyBaseUnderAttack(gameTeam) is not true)
            wanted = AISession.GetInstance()?.Fight.Goal?.meshTransform.Position;
        if (wanted is { } goal)
        {
            place = Vector3.Lerp(goal, ArenaMap.GetMainBase(gameTeam)!.meshTransform.Position, beforeFight);
            hangGlider!.SetTimeOutForBots(longFlight);
        }
        gliderTargetPosition = place + Chance.InSphere() * wayPoint.randomSphereRadius;
        gliderTargetPosition.Y = GliderBotFlightController.instance.OrNull()?.gliderFlightAltitude ?? hangGlider!.Transform.Position.Y;
        hangGlider!.SetBotTarget(wayPoint, gliderTargetPosition);
    }

    // ---- landing

    void SetOffFromHere(Order? way)
    {
        if (way is not null && isMyHero())
            After(0.05f, () => WalkTo(way.Where, GameVars.ClickState.down)); // he has to stand first
    }

    [Remote(From.Owner)]
    public void ReleaseFromGliderClicked()
    {
        if (NetworkUtils.IsServerOrDebug)
        {
            hangGlider.OrNull()?.ReleaseHero();
            return;
        }
        gliderState = GliderState.leave;
        TellServer(nameof(ReleaseFromGliderClicked));
    }

    public void HeroReleased(HeroInfo hero)
    {
        hangGlider!.OnHeroReleased -= HeroReleased;
        hangGliderController?.HeroReleased(this);
        var jumpOff = hangGlider.Transform.Position;
        landingPosition = LandingPlaceBelow(jumpOff);
        ghost = false;
        showObject(true);
        meshTransform.Jump(jumpOff);
        gliderState = GliderState.leave;
        Run(NavigationUtils.MoveTo(meshTransform, new()
        {
            Target = landingPosition, Speed = HeroFallFromGliderSpeed, IgnoreObstacles = true
        }, moved: LandHeroOnGround));
    }

    /// <summary>The nearest ground that can be walked on.</summary>
    public Vector3 LandingPlaceBelow(Vector3 place)
    {
        var below = place with { Y = 0 };
        if (Touch.Ray(place, -Vector3.UnitY, RayMaxDistance, Layers.Mask("walkable"), out var hit))
            below = hit.Point;
        return Walking.Nearest(below, AreaForLanding, out var ground) ? ground : UltimateSpawnPosition;
    }

    void LandHeroOnGround()
    {
        SetDisablednavigationMovement(false);
        Vkf.TurnAgentAndControl(true);
        aloft?.Return();
        SetRenderHealthBar(true);
        SetHeroOnGlider(false);
        TellOwner(nameof(ReleaseFromGlider_Client), landingPosition, meshTransform.Rotation);
        hangGlider.OrNull()?.ActivateLandingVFX();
        usedGlider = true;
        gliderState = GliderState.gone;
        SetOffFromHere(Orders.Way);
    }

    [Remote(From.Server)]
    public void ReleaseFromGlider_Client(Vector3 position, Quaternion rotation)
    {
        SetHeroOnGlider(false);
        hangGliderController?.HeroReleased(this);
        meshTransform.Place(position, rotation);
        meshTransform.Jump();
        usedGlider = true;
        Vkf.ClearPath();
        var way = Orders.Way;
        ForceStop(position, rotation);
        Vkf.TurnAgentAndControl(true);
        AgentEnableAlowed = true;
        EnableColliders(true);
        gliderState = GliderState.gone;
        SetOffFromHere(way);
    }

    [Remote(From.Server)] public void SetupGliderPositionClient(Vector3 position) => Vkf.Agent.OrNull()?.Warp(position);
}

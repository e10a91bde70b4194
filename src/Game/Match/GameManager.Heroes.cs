using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Heroes come into the arena, and the player's own one gets its controls.</summary>
public sealed partial class GameManager : IHangGliderController
{
    public HeroInfo spawnMyPlayer(PlayerInfo player) => spawnPlayer(player, player.isBot);

    /// <param name="lane">Without one he goes where the fewest are.</param>
    public HeroInfo spawnBOTPlayer(PlayerInfo player, Lane? lane = null)
    {
        var hero = spawnPlayer(player, isBot: true);
        AISession.ActivateBot(enable: true, hero, player, lane);
        return hero;
    }

    HeroInfo spawnPlayer(PlayerInfo player, bool isBot)
    {
        var isA = player.gameTeam == GameVars.GameTeam.TeamA;
        var place = GameVars.playersList.Where(other => other.gameTeam == player.gameTeam).TakeWhile(other => other.playerID != player.playerID).Count();
        var ground = (isA ? spawnPositionsA : spawnPositionsB)[place];
        var air = (isA ? spawnGliderPositionsA : spawnGliderPositionsB)[place];
        var start = GameVars.wGlider ? air : ground;

        var name = $"{player.heroType}_skin_{player.skin}";
        var hero = (NetworkUtils.IsDebug
            ? Prefabs.Instance!.Heroes[name].Make(start.Position, start.Rotation)
            : Network.Create(name, start.Position, start.Rotation, player.networkPlayer, player.heroName, player.gameTeam,
                isBot ? player.playerID : player.networkPlayer.Id, start.Position.X, start.Position.Z, isBot,
                    player.playerID, player.lobyAbbility)).Get<HeroInfo>()!;
        if (NetworkUtils.IsDebug)
            hero.setUp(player.heroName, player.gameTeam, player.playerID, start.Position, isBot, player.playerID, player.lobyAbbility, rank: 1);
        hero.showHeroWithEffect();
        hero.spawnPosition = hero.UltimateSpawnPosition = ground.Position;
        if (NetworkUtils.IsServer)
            hero.View.Call(nameof(hero.ReceiveSpawnPositions), To.OthersKept, ground.Position, air.Position);
        Statistics.Instance.NewHeroAdded(hero);
        if (powerup is not null && NetworkUtils.IsServerOrDebug)
            hero.OnDeath += fallen => Utils.NetworkCreate(powerup, fallen.meshTransform.Position with { Y = 0 }, Quaternion.Identity);
        hero.WasKilled += notifications.KillOccured;
        notifications.AddHero(hero);
        if (GameVars.wGlider)
        {
            hero.spawnGliderPosition = hero.UltimateSpawnPosition = air.Position;
            SetupHangGlider(hero, player, air);
        }
        return hero;
    }

    void SetupHangGlider(HeroInfo hero, PlayerInfo player, Transform start)
    {
        var template = Prefabs.Instance!.Gliders[$"glider_skin_{player.gliderSkin}"];
        var glider = NetworkUtils.IsDebug
            ? template.Make(start.Position, start.Rotation)
            : Network.Create(template.Name, start.Position, start.Rotation, player.networkPlayer, hero.playerID);
        hero.RegisterGlider(glider.Get<HangGlider>()!);
        hero.ResetGlider();
        hero.OnAlive += OnHeroAlive;
        if (!hero.isBot)
        {
            hero.RegisterHangGliderController(this);
            hero.SetSilenced(true, null, hero.networkID);
            if (NetworkUtils.IsServer)
                hero.View.Call(nameof(hero.SetupGliderPositionClient), To.Owner, start.Position);
        }
        hero.Vkf.Agent?.Warp(start.Position);
    }

    /// <summary>A hero who has waited for orders for a while says so.</summary>
    static void SayThatNothingHappens(HeroInfo hero)
    {
        if (hero != null && !hero.dead && !hero.IsHeroOnGlider)
            hero.myVoice.OrNull()?.playNoActivitySound();
    }

    /// <summary>Back to life means back under the glider.</summary>
    void OnHeroAlive(ObjectActor actor)
    {
        var hero = (HeroInfo)actor;
        hero.meshTransform.Jump(hero.UltimateSpawnPosition);
        hero.ResetGlider(); // as high as the first time
        hero.Vkf.Agent?.Warp(hero.UltimateSpawnPosition); // he waits on the ground
        if (hero.isBot && !IsOwn(hero))
            return;
        hero.SetSilenced(true, null, hero.networkID);
        hero.RegisterHangGliderController(this);
        if (IsOwn(hero))
            prepareForTakeOff(hero);
    }

    // ---- the own hero

    /// <summary>On a client: the hero that the room has made for this player.</summary>
    public void TakeHero(PlayerInfo player)
    {
        InitUI();
        setMyHero(player);
    }

    /// <summary>In local play: another hero in place of the present one.</summary>
    public void ChangeHero(GameVars.TypeOfHero type)
    {
        if (GameVars.playerInfo is not { } player || playerHeroInfo is not { } old)
            return;
        var place = old.meshTransform.Position;
        unregisterEventsForMyHero(old);
        GameVars.heroesList.Remove(old);
        old.Object.Destroy();
        playerHeroInfo = null;
        (player.heroType, player.skin) = (type, 0);
        spawnMyPlayer(player).Vkf.Agent?.Warp(place);
        setMyHero(player);
    }

    public void setMyHero(PlayerInfo player)
    {
        if (playerHeroInfo != null || GameVars.heroesList.Find(hero => hero.playerID == player.playerID) is not { } mine)
            return;
        (playerHeroInfo, GameVars.playerInfo) = (mine, player);
        registerEventsForMyHero(mine);
        mine.InitPointerIndicator();
        if (mapFollow != null)
        {
            mapFollow.targetObject = mine.meshTransform;
            mapFollow.mode = MapFollow.mapMode.ingame;
            mapFollow.Smooth = GameVars.wSmooth;
            mapFollow.SetCameraForTeam(mine.gameTeam);
        }
        MoveCameraToHero(mine);
        GetInGameGUI.OrNull()?.setMyHero(mine);
        mine.RefreshShop();
        OfferQuests(mine);
        heroMovementDetection.OrNull()?.Init(mine);
        mine.myVoice.OrNull()?.setNarrator();
        if (GetInGameGUI is { } gui)
            gui.Add(new UserIdleDetect { MindsEachTap = true }).EnterIdleState += () => SayThatNothingHappens(mine);
        if (!GameVars.playersReadyToPlay) // whoever comes back to a fight hears what happens in it
            Narrator.Instance.OrNull()?.playBattleBeginsSound();
        if (mine.hangGlider == null)
            return;
        if (NetworkUtils.IsClient)
        {
            mine.RegisterHangGliderController(this);
            mine.OnAlive += OnHeroAlive;
        }
        After(GameVars.WAITFORTAKEOFF, () => prepareForTakeOff(mine));
    }

    void registerEventsForMyHero(HeroInfo hero)
    {
        hero.OnDeath += UnlockCameraOnDead;
        hero.OnAlive += MoveCameraToHero;
        hero.MoveToPositionClientCallback += MoveCameraToHero;
        hero.OnShakeCamera += ShakeCamera;
        hero.OnHeroRestored += TakeUpFlight;
    }

    /// <summary>In matches against bots alone.</summary>
    void OfferQuests(HeroInfo mine)
    {
        if (!GameVars.wGameQuests || GameVars.TUTORIAL || !GameVars.DEBUG || GameVars.gameMode == GameModeType.singlePlayer || gameQuestManager is not null)
            return;
        gameQuestManager = new GameQuestManager();
        gameQuestManager.OnActivate += () => GetInGameGUI.OrNull()?.ActivateGameQuestManagerUI(gameQuestManager);
        gameQuestManager.Activate(mine, isFakeCasual: true, currentMatch: 3);
    }

    void unregisterEventsForMyHero(HeroInfo hero)
    {
        hero.OnDeath -= UnlockCameraOnDead;
        hero.OnAlive -= MoveCameraToHero;
        hero.MoveToPositionClientCallback -= MoveCameraToHero;
        hero.OnShakeCamera -= ShakeCamera;
        hero.OnHeroRestored -= TakeUpFlight;
    }

    // ---- glider

    /// <summary>Also while a bot plays on for who rests: when he comes back, he needs the right buttons.</summary>
    bool IsOwn(HeroInfo hero) => playerHeroInfo == hero;

    void prepareForTakeOff(HeroInfo hero)
    {
        if (hero != null && hero.gliderState == HeroInfo.GliderState.wait)
            GetInGameGUI.OrNull()?.Controls.ShowTakeOff(hero.StartFlying);
    }

    bool isOfferedTakeOff;

    void OfferTakeOffAtHome()
    {
        var mine = playerHeroInfo.OrNull();
        if (isOfferedTakeOff == (mine is { CanTakeOffAtHome: true } && !GameVars.TUTORIAL))
            return;
        isOfferedTakeOff = !isOfferedTakeOff;
        if (isOfferedTakeOff || mine is { gliderState: HeroInfo.GliderState.gone })
            GetInGameGUI.OrNull()?.Controls.OfferTakeOff(isOfferedTakeOff ? mine!.TakeOffAtHome : null);
    }

    /// <summary>A bot may have flown, landed or died with the hero of who was away.</summary>
    void TakeUpFlight(ObjectActor actor)
    {
        var hero = (HeroInfo)actor;
        if (hero.dead || hero.hangGlider == null)
            return;
        hero.RespawnCountdownEnd();
        if (hero.gliderState == HeroInfo.GliderState.wait)
            prepareForTakeOff(hero);
        else if (hero.gliderState == HeroInfo.GliderState.flight)
            hero.HangGliderOnBoard_Client();
        else
        {
            hero.ReleaseFromGlider_Client(hero.meshTransform.Position, hero.meshTransform.Rotation);
            hero.hangGlider.Object.SetActive(false); // he has landed long since
        }
    }

    public void HangGliderOnBoard(HeroInfo hero)
    {
        if (!IsOwn(hero))
            return;
        if (mapFollow != null)
            (mapFollow.targetObject, mapFollow.IsInFlight, mapFollow.Follow) = (hero.hangGlider!.Transform, true, true);
        GetInGameGUI.OrNull()?.Controls.ShowFlight(hero.ReleaseFromGliderClicked);
    }

    public void HeroReleased(HeroInfo hero)
    {
        if (!IsOwn(hero))
            return;
        if (mapFollow != null)
        {
            (mapFollow.targetObject, mapFollow.IsInFlight) = (hero.meshTransform, false);
            Run(CheckCamera());
        }
        GetInGameGUI.OrNull()?.RestoreUIAfterGlider();
    }
}

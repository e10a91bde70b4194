using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>When the camera follows the hero, and when the player moves it.</summary>
public sealed partial class GameManager
{
    const float releaseAfter = 0.2f;

    readonly DragCamera drag = new();
    bool lockCam, cameraSmoothTemp;
    Routine? moveCamera;
    Spectator? spectator;
    double? fallSeenSince;

    void registerSavedPreferencesEvents()
    {
        SavedPreferences.SmartCastChanged += OnSmartCastChanged;
        SavedPreferences.CameraLockChanged += OnCameraLockChanged;
        OnCameraLockChanged(lockCam);
        if (NetworkUtils.IsServer)
            return;
        SavedPreferences.FrameRateChanged += DisplaySettingsHelper.SetHighFrameRate;
        DisplaySettingsHelper.SetHighFrameRate(SavedPreferences.HighFrameRate);
    }

    void unregisterSavedPreferencesEvents()
    {
        SavedPreferences.SmartCastChanged -= OnSmartCastChanged;
        SavedPreferences.CameraLockChanged -= OnCameraLockChanged;
        SavedPreferences.FrameRateChanged -= DisplaySettingsHelper.SetHighFrameRate;
        DisplaySettingsHelper.SetFrameRateOfTown();
    }

    // ---- watching without a hero

    /// <summary>On a client that has no seat in the room.</summary>
    public void Watch(bool isUnderWay)
    {
        if (isUnderWay)
            EndToWait();
        else
            waitForPlayersUI.OrNull()?.SetWaitForOtherPlayers();
        InitUI();
        prepareSpectator();
        if (GameVars.heroesList.Count == 0)
            cameraSwitcher.OrNull()?.SwitchToIntro();
    }

    void prepareSpectator()
    {
        OnCameraLockChanged(locked: true); // what the player likes in his own matches is another matter
        spectator = SpectatorFactory.Create();
        spectator.OnHeroSelected += setHeroToSpectate;
        spectator.OnHeroDeSelected += unsetHeroToSpectate;
    }

    /// <summary>Whom he looks at from now on changes nothing: the film of the fallen hall goes on, and the result is that of his own side.</summary>
    void StopWatching()
    {
        if (spectator is null)
            return;
        spectator.OnHeroSelected -= setHeroToSpectate;
        spectator.OnHeroDeSelected -= unsetHeroToSpectate;
    }

    /// <summary>A spectator's camera goes with a hero until it is moved.</summary>
    void setHeroToSpectate(HeroInfo hero)
    {
        if (mapFollow == null)
            return;
        if (mapFollow.mode == MapFollow.mapMode.intro)
            cameraSwitcher.OrNull()?.SwitchToCharacter();
        mapFollow.targetObject = hero.meshTransform;
        mapFollow.mode = MapFollow.mapMode.spectate;
        mapFollow.Smooth = GameVars.wSmooth;
        (GameVars.gameTeam, GameVars.playerID) = (hero.gameTeam, hero.playerID);
        MoveCameraToHero(hero);
        GetInGameGUI.OrNull()?.setMyHero(hero);
    }

    /// <summary>Nobody is looked at: the view is free.</summary>
    void unsetHeroToSpectate(HeroInfo hero)
    {
        if (mapFollow != null)
            (mapFollow.targetObject, mapFollow.Follow) = (null, false);
        GetInGameGUI.OrNull()?.unsetMyHero();
        GameVars.gameTeam = GameVars.GameTeam.undefined;
    }

    void OnSmartCastChanged(bool smart) => UseSmartCast = smart;

    void OnCameraLockChanged(bool locked)
    {
        lockCam = locked;
        GetInGameGUI.OrNull()?.setCameraLock(locked);
        if (IsRunning && mapFollow != null)
            Run(CheckCamera());
    }

    void ShakeCamera() => VisualEffectController.ShakeView();

    public void cameraLockToggle()
    {
        if (GameVars.spectateMode)
            OnCameraLockChanged(!lockCam);
        else
            SavedPreferences.CameraLocked = !lockCam;
    }

    IEnumerator<Wait> CheckCamera()
    {
        mapFollow!.Follow = true;
        if (StaysWithHero)
            yield break;
        yield return Wait.Seconds(releaseAfter);
        // Meanwhile it may have been locked, and who holds the key still wants to see the hero.
        mapFollow.Follow = StaysWithHero || Input.IsDown(Key.Space);
    }

    /// <summary>A flight is always followed. A locked view is free all the same while the own hero lies there, or a spectator looks at nobody.</summary>
    bool StaysWithHero => (lockCam || mapFollow!.IsInFlight) && (GameVars.spectateMode ? mapFollow!.targetObject != null : playerHeroInfo is not { dead: true });

    /// <summary>Jumps to the hero; an unlocked camera is free again at once.</summary>
    public void MoveCameraToHero(ObjectActor actor)
    {
        if (mapFollow == null)
            return;
        if (moveCamera is { IsDone: false })
        {
            moveCamera.Stop();
            mapFollow.Smooth = cameraSmoothTemp;
        }
        moveCamera = Run(Snap());

        IEnumerator<Wait> Snap()
        {
            (cameraSmoothTemp, mapFollow.Smooth) = (mapFollow.Smooth, false);
            yield return Wait.Until(Run(CheckCamera()));
            mapFollow.Smooth = cameraSmoothTemp;
        }
    }

    /// <summary>After an order to walk, a locked camera that was moved away comes back.</summary>
    void MoveCameraToHero()
    {
        if (lockCam && mapFollow is { Follow: false } && !OverUI.IsTouchOverMinimap)
            MoveCameraToHero(playerHeroInfo!);
    }

    void UnlockCameraOnDead(ObjectActor actor)
    {
        if (mapFollow != null)
            mapFollow.Follow = false;
    }

    /// <summary>Space looks at the hero while it is held, Y locks the camera to it.</summary>
    void CameraKeys()
    {
        if (mapFollow == null)
            return;
        if (Input.WentDown(Key.Space))
        {
            if (!mapFollow.Follow)
                mapFollow.LookAtTarget(); // a tap is enough
            mapFollow.Follow = true;
        }
        if (Input.WentUp(Key.Space) && !StaysWithHero)
            mapFollow.Follow = false;
        if (ActionKeys.WentDown(Key.Y) && !GameVars.TUTORIAL)
            cameraLockToggle();
    }

    /// <summary>Who lies knocked out while his town hall is about to fall is shown that, once. Then he may look where he likes.</summary>
    void LookAtFallingHall()
    {
        const float nearEnd = 0.2f, seconds = 1;
        var hall = playerHeroInfo is { dead: true } && mapFollow is { Follow: false } && !GameVars.GameBlocked ? ArenaMap.GetMainBase(GameVars.gameTeam) : null;
        if (hall is not { dead: false } || hall.health > nearEnd * hall.maxHealth)
            fallSeenSince = null;
        else if (Clock.Now - (fallSeenSince ??= Clock.Now) < seconds)
            mapFollow!.SetPositionFromCursor(hall.Transform.Position);
    }

    /// <summary>The middle button pulls a free camera along; so does the left one, or a finger, where it gives no orders.</summary>
    void DragView()
    {
        var button = (GameVars.spectateMode || GameVars.PlayerUseJoystick) && !Input.IsDown(MouseButton.Middle) ? MouseButton.Left : MouseButton.Middle;
        drag.Frame(Input.IsDown(button), mayBegin: Input.WentDown(button) && mapFollow is { Follow: false } && !OverUI.IsOverUI());
    }

    void moveCameraOnMiniMap(Vector3 point)
    {
        if (mapFollow is not { mode: MapFollow.mapMode.ingame or MapFollow.mapMode.spectate })
            return;
        mapFollow.Follow = false;
        mapFollow.LookAt(point);
        if (GameVars.CameraOnTotal)
            cameraSwitcher.OrNull()?.SwitchToCharacter();
    }

    void releaseOnMiniMap()
    {
        if (mapFollow != null && StaysWithHero)
            mapFollow.Follow = true;
        if (GameVars.CameraOnTotal)
            cameraSwitcher.OrNull()?.SwitchToPrevious();
    }
}

using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Matches with the interface of an earlier time. Of their own one only the health bars are left.</summary>
static class OlderTrials
{
    public static void Way()
    {
        var panel = new TrialPanel("older-way");
        panel.Put(new ClientGUIReference(), order: 0);
        panel.WithKeys("Ctrl+H: what developers connect with");
    }

    public static void Play()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher);
        Practice.Build();
        Drive(new("older-hud", isLeft: true));
    }

    public static void Watch()
    {
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Arena3Lanes.Build();
        Drive(new("older-watch", isLeft: true));
    }

    static void Drive(TrialPanel panel)
    {
        var driver = panel.Add<Driver>();
        panel.With("what an audience may wish", () => driver.Older?.EnableTwitchEventsList(() => { }))
            .With("the match is won", () => driver.Older?.showGameOverScreen(GameVars.GameTeam.TeamA));
    }

    /// <summary>Does what the older interface tells, and tells it what goes on.</summary>
    sealed class Driver : ElementComponent
    {
        HeroInfo? shown;

        public testMainGUI? Older { get; private set; }

        protected override void Destroyed()
        {
            Older?.Dispose(); // or it would go on listening
            base.Destroyed();
        }

        protected override void Frame()
        {
            base.Frame();
            if (GameManager.Instance.OrNull() is not { GetInGameGUI: { } gui, mapFollow: { } eye } match)
                return;
            foreach (var part in gui.Children)
                if (part != gui.HealthbarsHolder && part != gui.HealthbarsHolder4Me && part is not MessageBox)
                    part.SetActive(false);
            Older ??= Open(match, eye);
            Older.setCameraLock(SavedPreferences.CameraLocked);
            Older.SetCameraFrame(eye.Transform.Position);
            if (!GameVars.spectateMode && shown != match.playerHeroInfo)
                Show(match.playerHeroInfo);
            if (shown == null)
                return;
            Older.setActivated(Array.IndexOf(shown.weapons, shown.currentWeapon));
            Older.setPlantOutline(shown.plantActivator.GetPlantFromActivator() is not null);
        }

        testMainGUI Open(GameManager match, MapFollow eye)
        {
            var older = new Canvas("older").Put(new testMainGUI());
            foreach (var book in ArenaMap.Singleton?.Inhibitors ?? [])
                book.OnShowMessage += (sprite, message, immediate) => older.showKillInfo(sprite, Localization.Localize(message), immediate);
            older.OnWeaponActivate += match.weaponActivate;
            older.OnItemActivate += match.itemActivate;
            older.OnBombThrowActivate += () => shown.OrNull()?.SelectBomb();
            older.OnMoveCameraOnMiniMap += place =>
            {
                eye.Follow = false;
                eye.LookAt(testMainGUI.GroundAt(place));
            };
            older.OnReleaseOnMiniMap += () => eye.Follow = SavedPreferences.CameraLocked;
            older.OnMoveHeroFromMiniMap += pixel => shown.OrNull()?.moveToPosition(testMainGUI.GroundAt(older.OnMap(pixel)));
            older.OnCameraButton += match.cameraLockToggle;
            older.OnLeaveMatch += match.HomeButton;
            if (World.Find<Spectator>() is { } spectator)
            {
                older.registerSpectator(spectator);
                spectator.OnHeroSelected += Show;
                spectator.OnHeroDeSelected += _ => Show(null);
                Older = older;
                spectator.SelectRandomHero();
            }
            return older;
        }

        void Show(HeroInfo? hero)
        {
            Older?.unsetMyHero(shown);
            shown = hero;
            Older?.setMyHero(hero);
        }
    }
}

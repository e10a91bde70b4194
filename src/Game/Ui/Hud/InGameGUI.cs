using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The match interface: who is where, how the own hero does, and everything to command it with.
/// </summary>
public sealed class InGameGUI : Pane, IDisposable
{
    const float gameOverFadeTime = 0.4f;

    readonly MainHealthUI mainHealthUI;
    readonly GameInfo gameInfo;
    readonly RespawnHero respawnHeroMessage;
    readonly HealthBarControllerMinimapUI attackHpBar;
    readonly HudMessage heroKillsInfo, bigMessage, centralMessage;
    readonly HeroControls controls;
    readonly Button cameraLockUI;
    readonly Element GameOverFade, vignette;
    HeroInfo? mainHeroInfo;

    /// <summary>The interface is ready, or was laid out anew.</summary>
    public static event Action? OnUIInitialized;

    public event Action? OnLeaveMatch, OnCameraButton;

    public InGameGUI(Canvas canvas) : base("InGameGUI")
    {
        (Dock, PassesPointer) = (Dock.Fill, false);
        Children =
        [
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out var bars),
            new Pane { Dock = Dock.Fill, PassesPointer = true }.As(out var ownBar),
            new GameInfo().As(out gameInfo),
            new HudMessage(Theme.Heading with { Outline = 0.08f }, new(0, -70)).As(out heroKillsInfo),
            new HudMessage(Theme.Title, new(0, -130)).As(out bigMessage),
            new HudMessage(Theme.Title with { Size = 54 }, new(0, -210)).As(out centralMessage),
            new MainHealthUI().As(out mainHealthUI),
            new HeroControls().As(out controls),
            new Column
            {
                Dock = Dock.TopLeft, Position = new(12, -12), Gap = Theme.GapSmall, Align = Align.Start,
                Children = [new Minimap().As(out var minimap), new HealthBarControllerMinimapUI().As(out attackHpBar)],
            },
            new Row
            {
                Dock = Dock.TopRight, Position = new(-12, -12), Gap = Theme.GapSmall,
                Children =
                [
                    new Row
                    {
                        Back = Theme.Panel with { Corner = 14 }, Padding = (12, 6), Gap = 6,
                        Children = [new Image(Pictures.Coin) { Size = new(26, 26) }, new Label("0") { Style = Theme.Number, MinSize = new(36, 0) }.As(out var gold)],
                    },
                    new Button { Icon = Pictures.CameraLock, Style = Theme.Quiet, Size = new(46, 46), Clicked = () => OnCameraButton?.Invoke() }.As(out cameraLockUI),
                    new Button { Icon = Pictures.Leave, Style = Theme.Danger, Size = new(46, 46), Clicked = onLeaveMatchButton },
                ],
            },
            new Element { Dock = Dock.Fill, PassesPointer = true, Alpha = 0, Back = new() { Fill = Colour.Clear, Corner = 0, EdgeWidth = 26, Edge = Theme.TeamRed.With(0.55f) } }.As(out vignette),
            new RespawnHero().As(out respawnHeroMessage),
            new TextCursorMessage(),
            new Element { Dock = Dock.Fill, Back = new() { Fill = Colour.Black, Corner = 0 }, Alpha = 0 }.As(out GameOverFade),
        ];
        (HealthbarsHolder, HealthbarsHolder4Me, Minimap, goldLabel) = (bars, ownBar, minimap, gold);
        GameOverFade.SetActive(false);
        canvas.Put(this);
        InGameUtils.RegisterInGameGUI(this);
        Statistics.Instance.OnNewHeroAdded += AddPlayer;
        OnUIInitialized?.Invoke();
    }

    public Pane HealthbarsHolder { get; }
    public Pane HealthbarsHolder4Me { get; }
    public Minimap Minimap { get; }
    public Label goldLabel { get; }
    public HeroControls Controls => controls;

    public void Dispose()
    {
        Statistics.Instance.OnNewHeroAdded -= AddPlayer;
        gameInfo.Forget();
        unsetMyHero();
        InGameUtils.RegisterInGameGUI(null);
        Destroy();
    }

    /// <summary>Once for each drawn frame.</summary>
    public void Refresh(Vector3 cameraTarget)
    {
        Minimap.SetCameraFrame(cameraTarget);
        gameInfo.Refresh();
        attackHpBar.Refresh();
        controls.Refresh();
        if (mainHeroInfo?._shop is { } shop)
            goldLabel.Text = shop.goldInPot.ToString();
    }

    // ---- the hero it serves

    public void setMyHero(HeroInfo hero)
    {
        unsetMyHero();
        mainHeroInfo = hero;
        hero.Health.ChangedAndMax += mainHealthUI.setHealth;
        hero.Experience.ChangedAndMax += setMyXPValues;
        hero.Level.Changed += setMyLevel;
        hero.OnSetRespawnCounterTime += SetRespawnCounterTime;
        hero.OnRespawnCountdownEnd += respawnHeroMessage.CountdownEnd;
        hero.OnActorAttacked += attackHpBar.OnAttack;
        mainHealthUI.setHealth(hero.health, hero.maxHealth);
        setMyXPValues(hero.Experience.Value, hero.Experience.MaxValue);
        setMyLevel(hero.level);
        Minimap.setMinimapRotation(hero.gameTeam);
        controls.Bind(hero);
    }

    public void unsetMyHero()
    {
        if (mainHeroInfo is not { } hero)
            return;
        hero.Health.ChangedAndMax -= mainHealthUI.setHealth;
        hero.Experience.ChangedAndMax -= setMyXPValues;
        hero.Level.Changed -= setMyLevel;
        hero.OnSetRespawnCounterTime -= SetRespawnCounterTime;
        hero.OnRespawnCountdownEnd -= respawnHeroMessage.CountdownEnd;
        hero.OnActorAttacked -= attackHpBar.OnAttack;
        mainHeroInfo = null;
        controls.Unbind();
        mainHealthUI.setNoHero();
    }

    void setMyXPValues(float value, float maxValue) => mainHealthUI.setMyXPValues(mainHeroInfo!.level > 11 ? 1 : value / maxValue);
    void setMyLevel(float level) => mainHealthUI.setMyLevel((int)level);
    void SetRespawnCounterTime(float seconds) => respawnHeroMessage.SetTimeText((int)MathF.Round(seconds));
    void AddPlayer(HeroInfo hero) => hero.OnShowMessage += showKillInfo;

    // ---- messages

    public void ShowBigMessage(string text, float holdForSeconds) => bigMessage.DisplayMessage(text, holdForSeconds);
    public void ShowCentralMessage(string text, float holdForSeconds) => centralMessage.DisplayMessage(text, holdForSeconds);
    public void showKillInfo(string spriteName, string message, bool immediate) => heroKillsInfo.DisplayMessage(message, 1.6f, immediate);

    // ---- visibility

    /// <summary>The edges of the screen light up when the own hero is hurt.</summary>
    public void Flash(string effect) => vignette.Animate(0.5f, t => vignette.Alpha = 1 - t);

    public void ShowHealthBars(bool show) => HealthbarsHolder.IsOn = HealthbarsHolder4Me.IsOn = show;
    public void setCameraLock(bool locked) => cameraLockUI.Icon = locked ? Pictures.CameraLock : Pictures.CameraFree;

    void onLeaveMatchButton() =>
        MessageBox.Show(MessageBox.Type.Answer, Localization.Localize("LEAVEMATCH"), Localization.Localize("AREYOUSUREYOUWANNALEAVEGAME"), leave =>
        {
            if (leave)
                OnLeaveMatch?.Invoke();
        });

    /// <summary>The screen goes dark before the result.</summary>
    public IEnumerator<Wait> showGameOverScreen(GameVars.GameTeam winner)
    {
        var won = GameVars.spectateMode ? winner == GameVars.GameTeam.TeamA : winner == GameVars.gameTeam;
        ShowCentralMessage(Localization.Localize(won ? "VICTORY" : "DEFEAT"), 3);
        yield return Wait.Seconds(3);
        GameOverFade.SetActive(true);
        GameOverFade.Animate(gameOverFadeTime, t => GameOverFade.Alpha = t);
        yield return Wait.Seconds(gameOverFadeTime);
    }
}

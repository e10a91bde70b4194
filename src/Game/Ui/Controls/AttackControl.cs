using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What the player sees of one ability: picture, cooldown, level, charges, and whether it can be raised.</summary>
public sealed class AttackControl : Element
{
    const int levels = 4;
    const float corner = 14, runSeconds = 1, pictureSeconds = 0.025f, blinkSeconds = 7, growSeconds = 0.6f;

    static readonly Surface ground = new() { Fill = 0x5A5280, FillBelow = 0x3B3459, Corner = corner }, frame = new()
    {
        Fill = Colour.Clear, Edge = Colour.White, EdgeWidth = 3, Corner = corner
    },
        pip = new() { Corner = 2 }, glow = frame with { EdgeWidth = 4, Corner = corner + 6 };

    readonly Image weapon1, sign;
    readonly Element shade;
    readonly NumberLabel timerLabel;
    readonly RechargeAttackControllStrategy charges;
    readonly Button upgradePlusSign;
    Weapon? _weapon;
    double readyAt, countedSince;
    float cooldown, flash;
    int counted, shownLevel;
    Sprite? carried;
    Movement? run, blinking;
    bool isDisabled, wasWaiting;

    /// <summary>The player wants this slot's ability to be better.</summary>
    public event Action<int>? OnIncrementLevel;

    /// <param name="empty">Shown while there is no weapon.</param>
    public AttackControl(string key, float size, Sprite empty)
    {
        Size = new(size);
        Back = ground;
        CatchesPointer = false;
        Children =
        [
            new Image { Dock = Dock.Fill, Margin = 2, Corner = corner - 2, PassesPointer = true }.As(out weapon1),
            new Shade(this) { Dock = Dock.Fill, Margin = 2, Clips = true, PassesPointer = true }.As(out shade),
            new Image(empty) { Size = new(size * 0.42f), Tint = Colour.White.With(0.55f), PassesPointer = true }.As(out sign),
            new NumberLabel
            {
                Dock = Dock.Fill, Style = Theme.Title with { Size = size * 0.4f }, Align = Align.Centre, PassesPointer = true,
                Written = left => left > 0 ? left.ToString() : ""
            }.As(out timerLabel),
            new RechargeAttackControllStrategy().As(out charges),
            new TeamLevel(this) { Dock = Dock.Fill, PassesPointer = true },
            new KeySign(key),
            new Button
            {
                Name = $"raise {key}", Icon = Icons.Plus, Size = new(34, 30), Style = Theme.Key with { IconSize = 16 }, Clicked = IncrementLevel
            }.As(out upgradePlusSign),
        ];
        upgradePlusSign.SetActive(false);
        Arrange(forFingers: false);
    }

    /// <summary>For fingers there is another slot above this one.</summary>
    public void Arrange(bool forFingers) =>
        (upgradePlusSign.Dock, upgradePlusSign.Pivot, upgradePlusSign.Position) = forFingers
            ? (Dock.TopLeft, new Vector2(0.5f), new Vector2(-4, 15))
            : (Dock.TopCentre, new Vector2(0.5f, 0), new Vector2(0, 4));

    public Weapon? weapon
    {
        get => _weapon;
        set
        {
            if (_weapon is { } old)
            {
                old.WeaponStateUpdatedEvent -= OnWeaponStateUpdated;
                old.WeaponCooldownDecrease -= OnWeaponDecreaseCooldown;
                old.OnForceWeaponImageChanged -= ChangeWeaponImage;
                old.WeaponUpgradedEvent -= TellUpgrade;
            }
            _weapon = value;
            charges.Follow(value);
            CountDown(0);
            ShowWeaponUpgradePlusSign();
            ChangeWeaponImage();
            if (value is null)
                return;
            value.WeaponStateUpdatedEvent += OnWeaponStateUpdated;
            value.WeaponCooldownDecrease += OnWeaponDecreaseCooldown;
            value.OnForceWeaponImageChanged += ChangeWeaponImage;
            value.WeaponUpgradedEvent += TellUpgrade;
            if (value.CurrentState == WeaponStateEnum.NotReady)
                StartCooldown(value.cooldown, value.currentCooldownTime);
        }
    }

    /// <summary>Null as long as the ability can't be raised.</summary>
    public Element? PlusSign => upgradePlusSign.IsActive ? upgradePlusSign : null;

    /// <summary>The ability has another level, so others may be raised now, or none any more.</summary>
    public event Action? Upgraded;

    /// <summary>All that a team finds is as good as the team has made it.</summary>
    public bool IsForPowerUps { get; init; }

    float Remaining => (float)(readyAt - Clock.Now);

    /// <summary>Now is the moment to press it: it glows.</summary>
    public bool Calls { get; set; }

    /// <summary>The player has this one in hand.</summary>
    public bool IsOutlined { get; private set; }

    public void setOutline(bool active) => IsOutlined = active;
    public void setActivated() => this.Animate(0.25f, t => Scale = new(1 + 0.14f * MathF.Sin(t * MathF.PI)), Ease.Linear);

    /// <summary>Shakes its head.</summary>
    public void Refuse() => this.Animate(0.3f, t => Position = new(5 * MathF.Sin(t * 6 * MathF.PI) * (1 - t), 0), Ease.Linear);

    public void SetEnabledWeapon(bool enable) => isDisabled = !enable;
    public void IncrementLevel() => OnIncrementLevel?.Invoke(_weapon!.GUIicon);

    /// <summary>Lessons offer it where it is taught, and nowhere else.</summary>
    public bool UpgradeEnabled { get; set; }

    public void ShowWeaponUpgradePlusSign()
    {
        var canRaise = _weapon is { IsUpgradeAvailable: true } && !GameVars.spectateMode && (!GameVars.TUTORIAL || UpgradeEnabled);
        if (canRaise && !upgradePlusSign.IsActive)
        {
            upgradePlusSign.SetActive(true);
            upgradePlusSign.PopIn();
            blinking?.Stop();
            blinking = upgradePlusSign.Animate(blinkSeconds,
                t => upgradePlusSign.Tint = Colour.White.Mix(Theme.TeamBlue, 0.5f - 0.5f * MathF.Cos(t * blinkSeconds * MathF.Tau)),
                Ease.Linear,
                () => upgradePlusSign.Tint = Colour.White);
        }
        upgradePlusSign.SetActive(canRaise);
    }

    public void ChangeWeaponImage()
    {
        run?.Stop();
        ShowPicture(_weapon is null ? carried : Pictures.Weapon(_weapon));
    }

    /// <summary>Something that is no weapon, such as the bomb; nothing takes it away again.</summary>
    public void setPicture(Sprite? picture)
    {
        carried = picture;
        ChangeWeaponImage();
    }

    /// <summary>All that it could have been flies by before the picture stands still.</summary>
    public void setPictureAnimated(IReadOnlyList<Sprite> others)
    {
        run?.Stop();
        if (others.Count > 0)
            run = this.Animate(runSeconds, t =>
            {
                if (t < 1)
                    ShowPicture(others[(int)(t * runSeconds / pictureSeconds) % others.Count]);
                else
                    ChangeWeaponImage(); // also where nobody has seen it run
            }, Ease.Linear);
    }

    /// <summary>Pictures fill the slot, signs leave room around them.</summary>
    void ShowPicture(Sprite? picture)
    {
        weapon1.Sprite = picture;
        weapon1.Margin = picture is Icon ? Size.X * 0.17f : 2;
    }

    void TellUpgrade(int level) => Upgraded?.Invoke();

    void OnWeaponStateUpdated(object? sender, WeaponStateEventArgs e)
    {
        if (e.CurrentState == WeaponStateEnum.NotReady)
            StartCooldown(e.Cooldown, e.CurrentCooldownTime);
        else
            CountDown(0);
        ChangeWeaponImage();
    }

    void OnWeaponDecreaseCooldown(object? sender, WeaponCooldownDecreaseEventArgs e) =>
        StartCooldown(e.Cooldown, e.CurrentCooldownTime + e.DecreaseCooldownTime);

    void StartCooldown(float whole, float passed)
    {
        cooldown = whole;
        CountDown(whole - passed);
    }

    /// <summary>Counts whole seconds down to 1, from the number nearest to the time.</summary>
    void CountDown(float seconds) =>
        (readyAt, countedSince, counted) = (Clock.Now + seconds, Clock.Now, (int)MathF.Round(seconds, MidpointRounding.ToEven));

    public void Refresh()
    {
        var isWaiting = Remaining > 0;
        timerLabel.Value = isWaiting ? Math.Max(0, counted - (int)(Clock.Now - countedSince)) : 0;
        weapon1.IsGrey = isDisabled;
        sign.SetActive(_weapon is null && carried is null || isDisabled && timerLabel.Value == 0);
        flash = wasWaiting && !isWaiting ? 1 : MathF.Max(0, flash - 2.5f * Clock.RealDelta);
        wasWaiting = isWaiting;
        if (IsForPowerUps && shownLevel < Reached)
            this.Animate(growSeconds, t => Scale = new(1 + 0.35f * MathF.Sin(t * MathF.PI)), Ease.Linear);
        shownLevel = Reached;
    }

    int Reached => IsForPowerUps ? PowerupLevelManager.Instance?.GetLevel(GameVars.gameTeam) ?? 0 : _weapon?.weaponLevel ?? 0;

    protected override void Paint(Brush brush)
    {
        base.Paint(brush);
        var (area, light) = (Area, 0.5f + 0.5f * MathF.Sin((float)Clock.Real * 7));
        for (var ring = 1; Calls && ring <= 4; ring++)
            brush.Surface(new(area.X - 3 * ring, area.Y - 3 * ring, area.Width + 6 * ring, area.Height + 6 * ring),
                glow, Theme.Gold.With((0.4f + 0.6f * light) / ring));
    }

    /// <summary>The frame, a moment's light when the ability is ready again, and a mark for each level.</summary>
    protected override void PaintOver(Brush brush)
    {
        var area = Area;
        brush.Surface(area, frame, IsOutlined || Calls ? Theme.Gold : Theme.Ground.Mix(Colour.White, flash));
        if (IsForPowerUps || _weapon is not { GUIicon: >= 1 })
            return;
        var width = (area.Width - 16) / levels;
        for (var level = 0; level < levels; level++)
            brush.Surface(new(area.X + 8 + level * width, area.Y + 3, width - 2, 5), pip, level < Reached ? Theme.Gold : Theme.Ground.With(0.7f));
    }

    /// <summary>How good the team's power-ups are: a quarter for each level, from below at the right and up around the button.</summary>
    sealed class TeamLevel(AttackControl control) : Element
    {
        protected override void Paint(Brush brush)
        {
            for (var level = 0; control.IsForPowerUps && level < levels; level++)
                brush.Arc(Area.Centre, Area.Width / 2 - 6, 4, 93 - 90 * level, 177 - 90 * level, level < control.Reached ? Theme.Gold : Theme.Ground.With(0.7f));
        }
    }

    /// <summary>Covers what is left of the cooldown, as the hand of a clock would.</summary>
    sealed class Shade(AttackControl control) : Element
    {
        protected override void Paint(Brush brush)
        {
            if (control.Remaining <= 0 || control.cooldown <= 0)
                return;
            var reach = Size.X;
            brush.Surface(Area, shadeAll, Colour.White);
            var passed = 1 - control.Remaining / control.cooldown;
            var cut = brush.Cut([Area.Min, new(Area.X, Area.Max.Y), Area.Max, new(Area.Max.X, Area.Y)]);
            Span<Vector2> wedge = stackalloc Vector2[3];
            for (var from = passed; from < 1; from += 0.125f)
            {
                (wedge[0], wedge[1], wedge[2]) = (Vector2.Zero, Edge(from), Edge(MathF.Min(1, from + 0.125f)));
                brush.Polygon(wedge, Theme.Ground.With(0.6f));
            }
            brush.Release(cut);

            Vector2 Edge(float share)
            {
                var (sin, cos) = MathF.SinCos(share * MathF.Tau);
                return new Vector2(sin, cos) * reach;
            }
        }

        static readonly Surface shadeAll = new() { Fill = Theme.Ground.With(0.25f), Corner = corner - 2 };
    }
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A unit's bar: health with a trail, shield, level, name, peppers and marks.</summary>
public sealed class HealthBarController : Element
{
    const float pointsPerTick = 250, trailSpeed = 2, trailIsDone = 0.02f, stalkFrom = 18, belowClock = 84, belowBoss = 108;

    readonly Label titleLabel, pepperLabel;
    readonly MarkHolder markHolder, markHolderBot;
    readonly List<HUDText> hudTextList = [];
    float width = 84, height = 11, health, maximum, shieldValue, trail = 1, experience;
    int rank;
    bool isSelected, isPointedAt, wasPlaced;
    ObjectActor? actor;

    public HealthBarController()
    {
        var small = Theme.Number with { Size = 13 };
        (Pivot, PassesPointer) = (new(0.5f, 0), true);
        Children =
        [
            new Label
            {
                Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, 2),
                HasTags = false, Overflow = Overflow.Run, Style = small with { Outline = 0.12f },
            }.As(out titleLabel),
            new Label
            {
                Dock = Dock.At(1, 0.5f), Pivot = new(0, 0.5f), Position = new(4, 0), Style = small with { Colour = 0xFF7A4D },
            }.As(out pepperLabel),
            new MarkHolder { markWidth = 22, Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, 18) }.As(out markHolder),
            new MarkHolder { markWidth = 22, Dock = Dock.BottomCentre, Pivot = new(0.5f, 1), Position = new(0, -3) }.As(out markHolderBot),
        ];
        show(false);
    }

    bool IsOneOfMany =>
        actor != null && actor.type is GameVars.TypeOfActor.minion or GameVars.TypeOfActor.npc_MinionMini or GameVars.TypeOfActor.npc_MinionGrove;

    bool IsBuilding => actor != null && actor.IsBuilding();

    /// <summary>Camp creatures come back stronger each time, and it is good to know how strong. Minions tell it once they are more than privates.</summary>
    bool HasRank => actor != null && (actor.IsHero() || actor.IsNpc());

    // ---- its room among the others, in pixels

    internal bool IsMine => actor != null && actor.isMyHero();
    internal bool NeedsRoom => !IsOneOfMany && !IsQuiet;
    internal Vector2 Place { get; private set; }
    internal Vector2 Room { get; private set; }
    internal void MeasureRoom() => Room = new Vector2(width + (IsMine ? 34 : 22), height + (IsMine ? 10 : 6)) * Scale.X * Canvas!.ScaleFactor;

    /// <summary>How far it stands above its place, and how far it shall.</summary>
    internal float Lift { get; set; }
    internal float Aim { get; set; }

    /// <summary>An unhurt crowd and whole buildings need no bars at all.</summary>
    bool IsQuiet => (IsOneOfMany || IsBuilding) && trail >= 1 && !isSelected && !isPointedAt;

    /// <summary>Only the one under the pointer tells its name.</summary>
    public void PointAt(bool isPointedAt)
    {
        this.isPointedAt = isPointedAt;
        titleLabel.Alpha = isPointedAt ? 1 : 0;
        if (!isPointedAt)
            return;
        TellName();
        BringToFront();
    }

    /// <summary>For developers: what the bot is at. Only where it decides is that known.</summary>
    void TellState()
    {
        if (actor is HeroInfo { isBot: true } bot && HeroStatsTemp.GetHeroState(bot) is { } state)
            (titleLabel.Text, titleLabel.Alpha) = (state, 1);
    }

    public Colour color { get; set; } = Theme.TeamBlue;
    public bool visible { get; private set; }

    /// <summary>The share of the bar that health fills.</summary>
    public float progress => maximum > 0 ? MathF.Min(health, maximum) / (maximum + shieldValue) : 0;

    // ---- its unit

    public void RegisterEvents(ObjectActor newActor)
    {
        UnregisterEvents(actor);
        actor = newActor;
        (width, height) = SizeFor(actor);
        Size = new(width, height);
        setLevel(actor.level);
        TellName();
        titleLabel.Alpha = isPointedAt ? 1 : 0;
        MarkBot();
        actor.Health.ChangedAndMax += setHealth;
        actor.Experience.ChangedAndMax += setXP;
        actor.Level.Changed += OnLevel;
        actor.OnSelection += SetSelection;
        actor.OnUnselection += UnsetSelection;
        actor.OnDied += ClearHudOnDeath;
    }

    void TellName() => titleLabel.Text = actor != null && (HasRank && !actor.isMyHero() || actor.IsDetonator()) ? InGameUtils.NameOf(actor) : "";

    /// <summary>The own bar is the largest, crowds show thin strips, buildings wide ones.</summary>
    (float, float) SizeFor(ObjectActor actor)
    {
        if (actor.isMyHero())
            return (92, 12);
        if (actor.IsHero())
            return (76, 9);
        return actor.IsBuilding() ? (96, 8) : IsOneOfMany ? (64, 8) : (76, 8);
    }

    public void UnregisterEvents(ObjectActor? oldActor)
    {
        if (oldActor is null)
            return;
        oldActor.Health.ChangedAndMax -= setHealth;
        oldActor.Experience.ChangedAndMax -= setXP;
        oldActor.Level.Changed -= OnLevel;
        oldActor.OnSelection -= SetSelection;
        oldActor.OnUnselection -= UnsetSelection;
        oldActor.OnDied -= ClearHudOnDeath;
    }

    void OnLevel(float level) => setLevel((int)level);

    /// <summary>Heroes show a third of theirs.</summary>
    public void setLevel(int level) => SetLevelExternal(actor != null && actor.IsHero() ? level / 3 + 1 : level);
    public void SetLevelExternal(int level) => rank = level;
    public void SetSelection() => isSelected = true;
    public void UnsetSelection() => isSelected = false;

    public void setHealth(float value, float maxHealth)
    {
        (health, maximum) = (value, maxHealth);
        if (!visible)
            trail = progress;
    }

    public void SetShield(ObjectActor owner, float value, float maxValue)
    {
        shieldValue = value;
        setHealth(owner.health, owner.maxHealth);
    }

    public void setXP(float value, float maxValue) => experience = actor == null ? 0 : actor.level > 11 ? 1 : value / maxValue;
    public void SetPapper(int pepperCount) => pepperLabel.Text = pepperCount switch { 0 => "", 1 => "●", _ => $"● x{pepperCount}" };
    public void SetSize(float factor) => Scale = new(factor, factor);

    /// <summary>Friends of the house see which heroes are bots.</summary>
    public void MarkBot() =>
        titleLabel.Tint = actor is { isBot: true } && !GameVars.DEBUG && AccountUserLoginData.IsVipOrAdmin
            ? new Colour(0.5f, 0.5f, 0.5f) : Colour.White;

    // ---- marks and texts on it

    public void AddMark(IMark mark)
    {
        ForceShowHealthBar();
        markHolder.AddMark(mark);
    }

    public void RemoveMark(IMark mark) => markHolder.RemoveMark(mark);

    /// <summary>The lower row takes no clocks: they would lie on the faces.</summary>
    public void AddMarkBot(IMark mark)
    {
        if (mark is TimeProgressMark)
            return;
        ForceShowHealthBar();
        markHolderBot.AddMark(mark);
    }

    public void RemoveMarkBot(IMark mark) => markHolderBot.RemoveMark(mark);

    public void ForceShowHealthBar()
    {
        if (!visible)
            actor.OrNull()?.SetRenderHealthBar(true);
    }

    /// <summary>A hidden bar lets no text show.</summary>
    public void addElement(HUDText text)
    {
        if (!visible)
        {
            text.HideMessage();
            return;
        }
        // One word at a time.
        if (text.IsWord)
            hudTextList.Find(other => other.IsWord)?.HideMessage();
        hudTextList.Add(text);
        markHolder.BringToFront(); // a clock that runs out can be read also in a hail of blows
    }

    public void removeElement(HUDText text) => hudTextList.Remove(text);

    public void ClearHudOnDeath()
    {
        markHolder.RemoveAllMarks();
    }

    // ---- on the screen

    public void show(bool show)
    {
        if (show == visible && show == IsDrawn)
            return;
        if (show && !visible)
            trail = progress;
        visible = show;
        IsDrawn = show;
        foreach (var part in Children)
            if (part is not HUDText)
                part.SetActive(show);
        if (!show && actor is { dead: false })
            HideTexts(); // they would fly along with whoever hides
    }

    void HideTexts()
    {
        foreach (var text in hudTextList.ToArray())
            text.HideMessage();
    }

    public void PlaceAt(Vector3 world)
    {
        Place = Camera.Main!.ToScreen(world);
        if (IsBuilding)
            StayInView();
        ScreenPosition = Place + new Vector2(0, Lift);
        if (wasPlaced)
            return;
        wasPlaced = true;
        if (IsOneOfMany)
            SendToBack();
    }

    /// <summary>From near, a high roof is above the picture. Its bar stays below the clock, and what stands there, for as long as the foot of the wall can be seen.</summary>
    void StayInView()
    {
        var isBossShown = ArenaMap.Singleton != null && ArenaMap.GetBigBossManager() is { IsBossSpawned: true };
        var highest = Canvas.Window.Y - (isBossShown ? belowBoss : belowClock) * Canvas!.ScaleFactor;
        if (Place.Y > highest)
            Place = Place with { Y = MathF.Min(Place.Y, MathF.Max(highest, Camera.Main!.ToScreen(actor!.Transform.Position).Y)) };
    }

    /// <summary>The unit is dead: the last numbers may fly out.</summary>
    public void DisableHPBar()
    {
        show(false);
        if (hudTextList.Count == 0)
            SetActive(false);
    }

    public void DeactivateHPBar() => DisableHPBar();

    public void DestroyHPBar()
    {
        UnregisterEvents(actor);
        HideTexts();
        Destroy();
    }

    protected override void Paint(Brush brush)
    {
        if (GameVars.BOT_DEBUG)
            TellState();
        if (trail > progress)
            trail = MathF.Max(progress, trail - (trailSpeed * (trail - progress) + trailIsDone) * Clock.Delta);
        else
            trail = progress;
        if (IsQuiet)
            return;
        DrawStalk(brush);
        var edge = IsMine ? 3 : IsOneOfMany ? 1.5f : 2;
        if (HasRank || IsOneOfMany && rank > 1)
            DrawRank(brush, -width / 2 - edge - (IsMine ? 8 : 6));
        brush.Surface(new(-width / 2 - edge, -edge, width + 2 * edge, height + 2 * edge), frame, Border);
        DrawHealth(brush, -width / 2);
        if (isSelected)
            brush.Polygon([new(-8, height + 30), new(8, height + 30), new(0, height + 20)], Colour.White);
        if (experience > 0 && IsMine)
            brush.Line(new(-width / 2, -5), new(width * (experience - 0.5f), -5), 2, Theme.Gold);
    }

    Colour Border => IsMine ? Theme.Gold.Lighter(0.15f) : isSelected ? Colour.White : Theme.Ground;

    /// <summary>A bar that had to step aside keeps hold of its owner.</summary>
    void DrawStalk(Brush brush)
    {
        var lift = Lift / (Scale.X * Canvas!.ScaleFactor);
        if (lift > stalkFrom)
            brush.Line(default, new(0, 6 - lift), 2, color.With(0.75f));
    }

    void DrawHealth(Brush brush, float left)
    {
        void Strip(float from, float share, Colour colour) => brush.Surface(new(left + width * from, 0, width * share, height), fill, colour);

        Strip(0, 1, Theme.Ground);
        if (trail > progress)
            Strip(0, trail, Theme.Paper);
        Strip(0, progress, color);
        if (shieldValue > 0 && maximum > 0)
            Strip(progress, shieldValue / (maximum + shieldValue), Colour.White);
        var ticks = (maximum + shieldValue) / pointsPerTick;
        for (var tick = 1; tick < ticks && ticks < 40 && !IsOneOfMany; tick++)
        {
            var at = left + width * tick / ticks;
            brush.Line(new(at, height * 0.45f), new(at, height), 1, Theme.Ground.With(0.45f));
        }
    }

    /// <summary>In chevrons on a small pennant, so that nobody takes it for the level.</summary>
    void DrawRank(Brush brush, float at)
    {
        const int most = 5;
        var (half, top, low) = (IsMine ? 10f : 8f, height + 4, -7f);
        brush.Polygon(Pennant(half + 1.5f, top + 1.5f, low + 3.5f, low - 2.5f), IsMine ? Border : Theme.Ground);
        brush.Polygon(Pennant(half, top, low + 4, low - 1), color.Darker(0.25f));
        var (shown, step) = (Math.Min(rank, most), (top - low) / (most + 1.5f));
        var first = (top + low - 1 - step * (shown - 1)) / 2;
        for (var mark = 0; mark < shown; mark++)
        {
            var y = first + step * mark;
            brush.Line(new(at - half * 0.55f, y - 1.2f), new(at, y + 1.2f), 2, Colour.White);
            brush.Line(new(at, y + 1.2f), new(at + half * 0.55f, y - 1.2f), 2, Colour.White);
        }

        Vector2[] Pennant(float half, float top, float low, float tip) =>
            [new(at - half, top), new(at + half, top), new(at + half, low), new(at, tip), new(at - half, low)];
    }

    static readonly Surface frame = new() { Corner = 5 }, fill = new() { Corner = 3, Shine = 0.25f };
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A unit's bar: health with a trail, shield, level, name, peppers and marks.</summary>
public sealed class HealthBarController : Element
{
    const float pointsPerTick = 250, trailSpeed = 2, trailIsDone = 0.02f;

    readonly Label levelLabel, titleLabel, pepperLabel;
    readonly MarkHolder markHolder, markHolderBot;
    readonly List<HUDText> hudTextList = [];
    float width = 84, height = 11, health, maximum, shieldValue, trail = 1, experience;
    bool isSelected;
    ObjectActor? actor;

    public HealthBarController()
    {
        (Pivot, PassesPointer) = (new(0.5f, 0), true);
        Children =
        [
            new Label { Dock = Dock.At(0, 0.5f), Pivot = new(1, 0.5f), Position = new(-3, 0), Style = Theme.Number with { Size = 13 } }.As(out levelLabel),
            new Label { Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, 2), Overflow = Overflow.Run, Style = Theme.Number with { Size = 13, Outline = 0.12f } }.As(out titleLabel),
            new Label { Dock = Dock.At(1, 0.5f), Pivot = new(0, 0.5f), Position = new(4, 0), Style = Theme.Number with { Size = 13, Colour = 0xFF7A4D } }.As(out pepperLabel),
            new MarkHolder { Dock = Dock.TopCentre, Pivot = new(0.5f, 0), Position = new(0, 18) }.As(out markHolder),
            new MarkHolder { Dock = Dock.BottomCentre, Pivot = new(0.5f, 1), Position = new(0, -3) }.As(out markHolderBot),
        ];
        show(false);
    }

    bool IsOneOfMany => actor != null && actor.type is GameVars.TypeOfActor.minion or GameVars.TypeOfActor.npc_MinionMini or GameVars.TypeOfActor.npc_MinionGrove;

    public Colour color { get; set; } = Theme.TeamBlue;
    public bool visible { get; private set; }

    /// <summary>The share of the bar that health fills.</summary>
    public float progress => maximum > 0 ? MathF.Min(health, maximum) / (maximum + shieldValue) : 0;

    // ---- its unit

    public void RegisterEvents(ObjectActor newActor)
    {
        UnregisterEvents(actor);
        actor = newActor;
        // Crowds show thin strips, buildings wide ones, and only other heroes have a name.
        (width, height) = actor.IsHero() ? (84, 11) : actor.IsBuilding() ? (90, 9) : IsOneOfMany ? (58, 7) : (76, 9);
        Size = new(width, height);
        setLevel(actor.level);
        titleLabel.Text = actor.IsHero() && !actor.isMyHero() ? InGameUtils.NameOf(actor) : "";
        levelLabel.IsDrawn = actor.IsHero();
        actor.Health.ChangedAndMax += setHealth;
        actor.Experience.ChangedAndMax += setXP;
        actor.Level.Changed += OnLevel;
        actor.OnSelection += SetSelection;
        actor.OnUnselection += UnsetSelection;
        actor.OnDied += ClearHudOnDeath;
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
    public void SetLevelExternal(int level) => levelLabel.Text = level.ToString();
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
    public void MarkBot() => titleLabel.Tint = actor is { isBot: true } && GameVars.playerInfo is { IsVipOrAdmin: true } ? new Colour(0.5f, 0.5f, 0.5f) : Colour.White;

    // ---- marks and texts on it

    public void AddMark(IMark mark)
    {
        ForceShowHealthBar();
        markHolder.AddMark(mark);
    }

    public void RemoveMark(IMark mark) => markHolder.RemoveMark(mark);

    public void AddMarkBot(IMark mark)
    {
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
        if (visible)
            hudTextList.Add(text);
        else
            text.HideMessage();
    }

    public void removeElement(HUDText text) => hudTextList.Remove(text);

    public void ClearHudOnDeath()
    {
        markHolder.RemoveAllMarks();
        markHolderBot.RemoveAllMarks();
    }

    // ---- on the screen

    public void show(bool show)
    {
        if (show && !visible)
            trail = progress;
        visible = show;
        IsDrawn = show;
        foreach (var part in Children)
            if (part is not HUDText)
                part.SetActive(show);
    }

    public void PlaceAt(Vector3 world) => ScreenPosition = Camera.Main!.ToScreen(world);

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
        foreach (var text in hudTextList.ToArray())
            text.HideMessage();
        Destroy();
    }

    protected override void Paint(Brush brush)
    {
        var (left, bottom) = (-width / 2, 0f);
        trail = trail > progress ? MathF.Max(progress, trail - (trailSpeed * (trail - progress) + trailIsDone) * Clock.Delta) : progress;
        // An unhurt crowd needs no bars at all.
        if (IsOneOfMany && trail >= 1 && !isSelected)
            return;
        var isMine = actor != null && actor.isMyHero();
        var edge = isMine ? 3 : 2;
        brush.Surface(new(left - edge, bottom - edge, width + 2 * edge, height + 2 * edge), frame, isSelected || isMine ? Theme.Gold : Theme.Ground);
        brush.Surface(new(left, bottom, width, height), fill, Theme.Ground);
        brush.Surface(new(left, bottom, width * trail, height), fill, Theme.Paper);
        brush.Surface(new(left, bottom, width * progress, height), fill, color);
        if (shieldValue > 0 && maximum > 0)
            brush.Surface(new(left + width * progress, bottom, width * shieldValue / (maximum + shieldValue), height), fill, Colour.White);
        var ticks = (maximum + shieldValue) / pointsPerTick;
        for (var tick = 1; tick < ticks && ticks < 40 && !IsOneOfMany; tick++)
            brush.Line(new(left + width * tick / ticks, bottom + height * 0.35f), new(left + width * tick / ticks, bottom + height), 1, Theme.Ground.With(0.5f));
        if (experience > 0 && isMine)
            brush.Line(new(left, bottom - 5), new(left + width * experience, bottom - 5), 2, Theme.Gold);
    }

    static readonly Surface frame = new() { Corner = 5 }, fill = new() { Corner = 3, Shine = 0.25f };
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Speaks five times in a newcomer's first match, each time when it matters. What didn't matter there waits for the next one;
/// nothing is said twice but the way to the lane, to those who have strayed from it. Whoever carries his first bomb is told what to do with it.
/// </summary>
public sealed class FirstSteps : Row
{
    enum Step { bomb, lane, minions, tower, shop, hall }

    const float stays = 8, pause = 2, nearWave = 16, beforeTower = 7, strayedFor = 20, toRead = 2.5f;

    readonly Label words;
    readonly WayAhead way;
    readonly Func<string?> onOffer;
    readonly HashSet<Step> open = [.. Enum.GetValues<Step>().Where(step => !PrefManager.GetActionFlag(FlagOf(step)))];
    double silentUntil, onLaneAt;
    Step said;
    string? offered;

    /// <param name="onOffer">What the player can buy now, and with which key.</param>
    public FirstSteps(Func<string?> onOffer)
    {
        this.onOffer = onOffer;
        Name = "first steps";
        Dock = Dock.TopCentre;
        Position = new(0, -146);
        Gap = 10;
        Padding = (8, 5, 20, 5);
        Back = Theme.Plate with { Edge = Theme.Gold, EdgeWidth = 2 };
        PassesPointer = true;
        Children =
        [
            new Label("!") { Size = new(30, 30), Align = Align.Centre, Back = Theme.TabMark, Style = Theme.Number with { Size = 20, Colour = Theme.Ink, Outline = 0 } },
            new Label { Style = Theme.Heading with { Size = 20 }, Overflow = Overflow.Run }.As(out words),
        ];
        way = new SceneObject("way ahead").Add(new WayAhead());
        IsActive = false;
    }

    /// <summary>All that it ever says.</summary>
    [Page]
    static Column Example() => new()
    {
        Dock = Dock.Centre, Gap = Theme.Gap, Align = Align.Centre, Children = [.. Enum.GetValues<Step>().Select(step =>
        {
            var one = new FirstSteps(() => $"{Localization.Localize("healing")}{(GameVars.PlayerUseJoystick ? "" : $" ({ItemBuyIngamePanel.First})")}") { IsActive = true };
            one.Write(step);
            return one;
        })],
    };

    /// <summary>After the introductory matches the player knows all this.</summary>
    static bool IsNewcomer => !GameVars.TUTORIAL && !GameVars.spectateMode && AccountUserLoginData.IfAny is not { IsPlayerFinishedWithFC: true };

    static string FlagOf(Step step) => $"first_{step}";

    /// <summary>Once a drawn frame.</summary>
    public void Refresh(HeroInfo? hero)
    {
        var isFree = hero is { dead: false, IsHeroOnGlider: false } && !UITutorialControl.IsTelling
            && (hero.hangGlider == null || !hero.hangGlider.IsFlying && hero.gliderState != HeroInfo.GliderState.wait);
        if (hero is not null && (!isFree || hero.HeroProxy?.area != AreaEnums.Park || IsBusy(hero)))
            onLaneAt = Clock.Now;
        if (isFree && open.Contains(Step.bomb) && IsTimeFor(Step.bomb, hero!))
        {
            Say(Step.bomb, hero!);
            return;
        }
        if (Clock.Now < silentUntil)
        {
            // Who falls as it is said hasn't read it.
            if (IsActive && !isFree && silentUntil - Clock.Now > stays + pause - toRead && open.Add(said))
                PrefManager.SetActionFlag(FlagOf(said), false);
            if (IsActive && (!isFree || silentUntil - Clock.Now < pause || offered is not null && onOffer() != offered))
                SetActive(false);
            return;
        }
        if (!isFree || !IsNewcomer || GameVars.GameBlocked || ArenaMap.Singleton == null)
            return;
        foreach (var step in open)
            if (IsTimeFor(step, hero!))
            {
                Say(step, hero!);
                return;
            }
        if (Clock.Now - onLaneAt > strayedFor)
            Say(Step.lane, hero!);
    }

    /// <summary>Some of the match's quests lead into the park: whoever fights there or raises a flag hasn't strayed.</summary>
    static bool IsBusy(HeroInfo hero) => hero.attackTarget != null || ArenaMap.GetFlags().Exists(flag => flag?.HeroesOnFlag.Contains(hero) ?? false);

    bool IsTimeFor(Step step, HeroInfo hero) => step switch
    {
        Step.bomb => hero.CanSetBombDown,
        Step.lane => true,
        Step.minions => ArenaMap.GetMinionWave(LaneOf(hero), hero.gameTeam) is { } wave && Away(hero, wave) < nearWave,
        Step.tower => IsNearTower(hero, beforeTower),
        Step.shop => onOffer() is not null,
        _ => ArenaMap.GetMainBase(Enemy(hero)) is { invulnerable: false },
    };

    void Say(Step step, HeroInfo hero)
    {
        open.Remove(said = step);
        onLaneAt = Clock.Now;
        PrefManager.SetActionFlag(FlagOf(step), true);
        silentUntil = Clock.Now + stays + pause;
        offered = step == Step.shop ? onOffer() : null;
        Write(step);
        SetActive(true);
        this.PopIn();
        SoundManager.PlaySound(SoundType.MESSAGE_BOX_POP_UP);
        way.Show(step is Step.lane or Step.hall ? hero : null, step == Step.hall
            ? () => ArenaMap.GetMainBase(Enemy(hero)) : () => ArenaMap.NextOnLane(hero.gameTeam, LaneOf(hero), hero.meshTransform.Position));
    }

    void Write(Step step) => (words.Key, words.Values) = (step == Step.bomb && GameVars.PlayerUseJoystick ? "first_bomb_stick" : FlagOf(step), step switch
    {
        Step.shop => [onOffer()],
        Step.bomb => [ActionKeys.PowerUp],
        _ => null,
    });

    /// <summary>In the ring of one of theirs, or so far before it.</summary>
    static bool IsNearTower(HeroInfo hero, float before) => ArenaMap.GetTowers().Exists(tower => tower.gameTeam != hero.gameTeam
        && tower.weapons[0] is { } weapon && Away(hero, tower) < weapon.range + before);

    static Lane LaneOf(HeroInfo hero) => ArenaMap.NearestLane(hero.gameTeam, hero.meshTransform.Position, out _);

    static GameVars.GameTeam Enemy(HeroInfo hero) =>
        hero.gameTeam == GameVars.GameTeam.TeamA ? GameVars.GameTeam.TeamB : GameVars.GameTeam.TeamA;

    static float Away(HeroInfo hero, ObjectActor other) => Vector3.Distance(hero.meshTransform.Position, other.meshTransform.Position);
    static float Away(HeroInfo hero, Component other) => Vector3.Distance(hero.meshTransform.Position, other.Transform.Position);

    /// <summary>A golden arrow from the own hero's feet along the way to a goal, but into no tower's ring. It stays longer than the words, for those who read before they walk.</summary>
    sealed class WayAhead : Component
    {
        const float begins = 1.6f, length = 7, askedEvery = 0.4f, lasts = 30;

        readonly List<Vector3> corners = [];
        GroundMark arrow = null!;
        HeroInfo? hero;
        Func<ObjectActor?> next = () => null;
        Vector3? goal;
        double askAgain, ends;

        protected override void Created() => arrow = Object.Add(new GroundMark
        {
            Form = MarkForm.Arrow, Reach = length, Breadth = 1.3f, Colour = SideColours.Own, Fill = 0.3f, Flow = 3, IsOn = false,
        });

        public void Show(HeroInfo? from, Func<ObjectActor?> to) => (hero, next, askAgain, ends) = (from, to, 0, Clock.Now + lasts);

        protected override void Frame()
        {
            arrow.IsOn = hero != null && hero is { dead: false, IsHeroOnGlider: false } && !GameVars.GameBlocked && Clock.Now < ends;
            if (!arrow.IsOn)
                return;
            var from = hero!.meshTransform.Position with { Y = 0 };
            if (Clock.Now >= askAgain)
            {
                (askAgain, goal) = (Clock.Now + askedEvery, IsNearTower(hero, 0) ? null : next().OrNull()?.Transform.Position);
                corners.Clear();
                if (goal is { } place)
                    Walking.FindPath(from, place, corners);
            }
            arrow.IsOn = goal is not null;
            var ahead = corners.Find(corner => Vector3.Distance(corner with { Y = 0 }, from) > length);
            if (ahead == default)
                ahead = goal ?? from + Vector3.UnitZ;
            var turned = Turn.Heading(Turn.HeadingOf(ahead - from));
            Transform.Place(from + Vector3.Transform(Vector3.UnitZ, turned) * begins, turned);
        }
    }
}

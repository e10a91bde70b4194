using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A coin: it pops up, waits ten seconds to be taken, and flies to the player's shop.</summary>
public sealed class GoldObject : Component, IHearClips
{
    const float flightTime = 1, flightHeight = 6, lifetime = 10, restAfterFlight = 4, delayInLessons = 2;
    const int trailAbove = 2;

    Transform? trueParent;
    Routine? expiry;

    // ---- set on the template
    public SceneObject coinMesh = null!;
    public Animator? animator;
    public Collider _goldCollider = null!;
    public Particles? goldTrail;
    public int goldValue = 5;

    public int gold_id;

    /// <summary>By the room's clock: who comes later sees it for the rest of its time.</summary>
    public float droppedAt;

    /// <summary>All of these last for one use of the coin.</summary>
    public event Action? Collected, OnStartCollection;
    public event Action<SceneObject>? OnStartCollectionObject;
    public event Action<ObjectActor>? CollectedByOwner;
    public event Action<int, int, int>? GoldObtainedOnServer;

    /// <summary>Heroes of this team can't take it: one of theirs has died for it.</summary>
    public GameVars.GameTeam Team { get; private set; }
    public bool IsFree { get; private set; } = true;

    /// <summary>Nobody has taken it yet.</summary>
    public bool IsLying { get; private set; }

    int Value => GameVars.TUTORIAL ? 2 * goldValue : goldValue;

    public void SetGold(GameVars.GameTeam gameTeamOfKilledActor)
    {
        Team = gameTeamOfKilledActor;
        IsFree = false;
        IsLying = true;
        trueParent ??= Transform.Parent;
        _goldCollider.IsOn = false;
        coinMesh.SetActive(!GameVars.spectateMode && Team != GameVars.gameTeam);
        Object.SetActive(true);
        if (!GameVars.TUTORIAL)
            expiry = Run(Expire());

        IEnumerator<Wait> Expire()
        {
            yield return Wait.Seconds(lifetime - (TimeUtils.GetTime() - droppedAt));
            DestroyGold();
        }
    }

    public void OnClipEvent(string name, int value)
    {
        if (name == "ShowAnimationFinished")
            enableGold();
    }

    /// <summary>The gold has come to rest and can be taken.</summary>
    public void enableGold()
    {
        animator.OrNull()?.Set("showAnimationFinished", true);
        if (GameVars.TUTORIAL)
            Run(WaitForLesson());
        else
            _goldCollider.IsOn = NetworkUtils.IsServerOrDebug;

        IEnumerator<Wait> WaitForLesson()
        {
            if (UITutorialControl.GOLD_DELAY)
                yield return Wait.Seconds(delayInLessons);
            yield return Wait.Until(() => UITutorialControl.GOLD_PICKUP_ENABLED);
            _goldCollider.IsOn = true;
        }
    }

    protected override void TouchEntered(Collider other)
    {
        if (NetworkUtils.IsServerOrDebug && !IsFree
            && TriggerUtility.GetObjectActor(other) is HeroInfo { TutorialActor: false, dead: false } hero && hero.IsHero() && hero.gameTeam != Team)
            GoTo(hero);
    }

    /// <summary>Once it has come to rest, and nobody else has it.</summary>
    internal void GoTo(HeroInfo hero)
    {
        if (!_goldCollider.IsOn)
            return;
        _goldCollider.IsOn = IsLying = false;
        expiry?.Stop();
        CollectedByOwner?.Invoke(hero);
        var gold = (int)MathF.Ceiling((1 + hero.BonusPercentagePerGold) * Value);
        hero.ServerShop?.goldObtained(gold);
        GoldObtainedOnServer?.Invoke(hero.playerID, gold, gold_id);
        if (NetworkUtils.IsDebug && hero.isMyHero())
            AnimationGold(hero.playerID);
        else
            DestroyGold();
        hero.CoinCollected();
    }

    /// <summary>Flies to the shop on the collector's own screen.</summary>
    public void AnimationGold(int playerID)
    {
        if (!Object.IsActive || GameVars.spectateMode || playerID != GameVars.playerID)
            return;
        expiry?.Stop();
        SoundManager.PlayOneOf("coin", mixer: Mixers.Mine);
        animator.OrNull()?.Set("picked", true);
        if (goldTrail != null)
            goldTrail.IsOn = SavedPreferences.GraphicsDetails > trailAbove;
        Run(Fly());
    }

    IEnumerator<Wait> Fly()
    {
        yield return Wait.Next;
        OnStartCollection?.Invoke();
        OnStartCollectionObject?.Invoke(Object);
        var from = Transform.Position;
        for (var time = 0f; time <= flightTime && InGameUtils.GetShopButtonInWorld() is { } goal; time += Clock.Delta)
        {
            var t = time / flightTime;
            Transform.Position = Vector3.Lerp(from, goal, t) + new Vector3(0, flightHeight * 4 * t * (1 - t), 0);
            yield return Wait.Next;
        }
        coinMesh.SetActive(false);
        if (goldTrail != null)
            goldTrail.IsOn = false;
        yield return Wait.Seconds(restAfterFlight);
        DestroyGold();
    }

    /// <summary>Back into the pool.</summary>
    public void DestroyGold()
    {
        if (IsFree)
            return;
        IsFree = true;
        Transform.SetParent(trueParent);
        Object.SetActive(false);
        var collected = Collected;
        Collected = null;
        CollectedByOwner = null;
        GoldObtainedOnServer = null;
        OnStartCollection = null;
        OnStartCollectionObject = null;
        collected?.Invoke();
    }

    protected override void Enabled()
    {
        animator.OrNull()?.Set("picked", false);
        animator.OrNull()?.Set("showAnimationFinished", false);
        animator.OrNull()?.Play("CoinForShopShow");
    }
}

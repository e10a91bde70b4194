using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What all quests have in common. A kind says what it listens to, and when something counts.</summary>
public abstract class GameQuest(string id, int required = 1) : IQuest
{
    bool isListening;

    public event Action? Done, OnUpdate;

    public string ID { get; set; } = id;
    public bool isDone { get; set; }
    public bool isActive { get; set; }
    public int Reward { get; set; }
    public int CompletedTimes { get; set; }
    public int RequiredCount { get; set; }
    public int CurrentCount { get; set; }
    public virtual bool CanBeActivated => true;

    /// <summary>What it takes is there in this match. A newcomer's first ones have no coins, plants or bombs.</summary>
    public virtual bool HasMeans => true;

    protected HeroInfo ownerInfo { get; private set; } = null!;

    /// <summary>Offered a second time, it is still to be done.</summary>
    protected virtual bool BeginsAnew => false;

    public virtual void Activate(HeroInfo ownerInfo, int reward)
    {
        StopListening(); // offered twice in a row, everything would count twice
        Prepare(ownerInfo, reward);
        isActive = true;
        isDone &= !BeginsAnew;
        isListening = true;
        Listen();
    }

    public virtual void LateActivation(HeroInfo ownerInfo, int reward) { }

    public virtual void Deactivate()
    {
        isActive = false;
        StopListening();
        Unmark();
    }

    /// <summary>To what happens in the match.</summary>
    protected abstract void Listen();
    protected abstract void Forget();

    protected void Prepare(HeroInfo ownerInfo, int reward)
    {
        (this.ownerInfo, Reward) = (ownerInfo, reward);
        (RequiredCount, CurrentCount) = (required, 0);
    }

    protected void StopListening()
    {
        if (isListening)
            Forget();
        isListening = false;
    }

    protected void Progress() => OnUpdate?.Invoke();

    /// <summary>The reward is a number to be proud of: nothing is paid for it.</summary>
    protected void Complete()
    {
        isDone = true;
        Done?.Invoke();
    }

    protected void Mark(ObjectActor actor, float height) => QuestTargetSystem.Instance.OrNull()?.Init(ID, actor is HeroInfo unit ? unit.meshTransform
        : actor.Transform, height, actor);
    protected void Unmark() => QuestTargetSystem.Instance.OrNull()?.RemoveWithTag(ID);
}

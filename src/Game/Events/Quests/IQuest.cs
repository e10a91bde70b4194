namespace Ruckus.Game;

/// <summary>Something to do in a match.</summary>
public interface IQuest
{
    event Action? Done;

    /// <summary>The quest has progressed, or can be seen now.</summary>
    event Action? OnUpdate;

    /// <summary>Names it in the plan and among the texts.</summary>
    string ID { get; set; }
    bool isDone { get; set; }

    /// <summary>The quest is offered now. Only such are shown.</summary>
    bool isActive { get; set; }

    void Activate(HeroInfo ownerInfo, int reward);

    /// <summary>A quest that can't begin yet begins by itself once it can.</summary>
    void LateActivation(HeroInfo ownerInfo, int reward);

    void Deactivate();

    int Reward { get; set; }
    int CompletedTimes { get; set; }
    bool CanBeActivated { get; }
    int RequiredCount { get; set; }
    int CurrentCount { get; set; }
}

namespace Ruckus.Game;

/// <summary>A bomb has to be thrown, or carried to the end. It is shown only when one of those who guard the bombs has fallen.</summary>
public sealed class PickupBomb() : GameQuest("pickupBomb")
{
    const float height = 4;

    List<ObjectActor> detonators = [];
    bool canBeActivated, isCarried;

    public override bool HasMeans => ArenaMap.Singleton?.detonationManager is { IsActive: true };
    public override bool CanBeActivated => canBeActivated;
    protected override bool BeginsAnew => true;

    public override void LateActivation(HeroInfo ownerInfo, int reward)
    {
        Deactivate();
        Prepare(ownerInfo, reward);
        detonators = [.. from index in (int[])[0, 1] let guard = ArenaMap.GetNpcDetonator(index) where guard != null select guard.Info];
        foreach (var detonator in detonators)
        {
            detonator.OnDeath += DetonatorFallen;
            Mark(detonator, height);
        }
        if (Array.Exists((int[])[0, 1], index => ArenaMap.GetNpcDetonator(index) is { Activator.IsEnabled: true }))
            DetonatorFallen(detonators[0]); // somebody was faster than the plan
    }

    public override void Deactivate()
    {
        ForgetDetonators();
        base.Deactivate();
    }

    protected override void Listen()
    {
        ownerInfo.OnBombPickedUp += PickedUp;
        ownerInfo.OnBombUsed += Used;
    }

    protected override void Forget()
    {
        ownerInfo.OnBombPickedUp -= PickedUp;
        ownerInfo.OnBombUsed -= Used;
    }

    void ForgetDetonators()
    {
        detonators.ForEach(detonator => detonator.OnDeath -= DetonatorFallen);
        detonators.Clear();
    }

    void DetonatorFallen(ObjectActor detonator)
    {
        ForgetDetonators();
        Unmark();
        canBeActivated = true;
        Activate(ownerInfo, Reward);
        Progress();
    }

    void PickedUp(IActivator bomb) => isCarried = true;

    void Used()
    {
        if (!isCarried)
            return;
        isCarried = false;
        StopListening();
        CurrentCount++;
        Complete();
    }
}

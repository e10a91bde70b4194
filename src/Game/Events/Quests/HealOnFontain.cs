namespace Ruckus.Game;

/// <summary>Once a match.</summary>
public sealed class HealOnFontain() : GameQuest("healOnFountain")
{
    public override bool CanBeActivated => CompletedTimes == 0;

    protected override void Listen()
    {
        ArenaMap.GetFountains().ForEach(fountain => fountain.OnHealingStart += Entered);
        if (ArenaMap.GetFountains().Exists(fountain => fountain.Holds(ownerInfo)))
            Entered(ownerInfo); // who is getting well needn't step out first
    }

    protected override void Forget() => ArenaMap.GetFountains().ForEach(fountain => fountain.OnHealingStart -= Entered);

    void Entered(ObjectActor guest)
    {
        if (!guest.IsMe())
            return;
        StopListening();
        CurrentCount++;
        CompletedTimes++;
        Complete();
    }
}

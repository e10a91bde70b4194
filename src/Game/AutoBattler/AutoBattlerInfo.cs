namespace Ruckus.Game;

/// <summary>A hero of an automatic battle. He has one life.</summary>
public sealed class AutoBattlerInfo : HeroInfo
{
    public override void HandleDeath(ObjectActor actor) => LeavePlay();
}

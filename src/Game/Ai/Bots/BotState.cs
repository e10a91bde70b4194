namespace Ruckus.Game;

/// <summary>What bots can be busy with.</summary>
public enum BotState
{
    Idle, Attack, SearchPowerup, RaiseFlag, UsePlant, Lane, Push, Retreat, SafePoint, FollowWave, PushTower,
    ReturnToBase, TeleportToBase, VisitFountain, CollectGold, GoToTouchdown, Touchdown, ActivatorAssist,
    CatchActivatorFromGround, AttackNpcWithActivator, TrappedByAreaRingTrap, GoToNPCWithTeam, AttackNPCWithTeam, ProtectNPCTeam,
    PersonalProtect, DeffendFromBigBoss, SupportBigBoss, FlightWithGlider, Dead, DefendMainBase, DefendTower,
    AttackNPCSingle, RandomWalk, GoToHeal, WalkToNearestNPC, GotoBattleCentralPoint, Rally,
}

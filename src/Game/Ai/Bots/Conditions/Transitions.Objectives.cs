namespace Ruckus.Game;

/// <summary>
/// Bombs, flags, camps, traps and the boss. The arena doesn't have them yet: no way leads to them,
/// and every way back is open.
/// </summary>
public sealed partial class Transitions
{
    public bool TransitionHasActivatorAtSelf() => false;
    public bool TransitionTouchdownFinished() => true;
    public bool TransitionDosntHaveBomb() => true;
    public bool TransitionBombIsNear() => false;
    public bool TransitionNoBombNear() => true;
    public bool TransitionNpcWithActivatorSpawned() => false;
    public bool TransitionNoBomberActivator() => true;

    public bool TransitionHasFlagToRaise() => false;
    public bool TransitionHasFlagToRaiseAndInFlagArea() => false;
    public bool TransitionHasRaisedFlag() => true;
    public bool TransitionAttackingNPCDoneForFlagGuardian() => false;

    public bool TransitionFoundNPC() => false;
    public bool TransitionFoundNPCAndNoWave() => false;
    public bool TransitionNPCInRange() => false;
    public bool TransitionNoNPCInRange() => true;
    public bool TransitionAttackNPCSingle() => false;

    public bool TransitionBigBossSpawnedForMyTeam() => false;
    public bool TransitionBigBossSpawnedForEnemyTeam() => false;
    public bool TransitionBigBossDied() => true;

    public bool TransitionHeroTrapped() => context.MyBotTrapContext.IsHeroTrapped;
    public bool TransitionHeroTrappedFinished() => !context.MyBotTrapContext.IsHeroTrapped;
}

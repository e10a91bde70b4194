/*
 * Builds the state machine that drives a tower. The conditions read flags of the tower, and the
 * states act by calling back into it. Watching and shooting lead to each other, and both lead to
 * fallen, which has no way out.
 */
namespace Ruckus.Game;

/// <summary>Waiting, watching, shooting, fallen.</summary>
static class TowerStates
{
    public static FSM<TowerV2> Build(TowerV2 tower)
    {
        var (none, stay, strike, fallen) = (new TowerStateNone(), new TowerStateStay(), new TowerStateStrike(), new TowerStateDead());
        none.AddTransition(() => tower.IsStateDead, new(fallen)).AddTransition(() => tower.IsStateStay, new(stay))
            .AddTransition(() => tower.IsStateStrike, new(strike)); // so it is for who comes in the middle of a fight
        stay.AddTransition(() => tower.IsStateDead, new(fallen)).AddTransition(() => tower.IsStateStrike, new(strike));
        strike.AddTransition(() => tower.IsStateDead, new(fallen)).AddTransition(() => tower.IsStateStay, new(stay));
        // A tower starts in none, which does nothing with an update, until one of the three flags
        // holds.
        return new(tower, none);
    }
}

sealed class TowerStateNone : FSM_State<TowerV2>;

sealed class TowerStateStay : FSM_State<TowerV2>
{
    public override void UpdateState(TowerV2 tower) => tower.watchForEnemy();
}

sealed class TowerStateStrike : FSM_State<TowerV2>
{
    public override void UpdateState(TowerV2 tower)
    {
        // The watch goes on during a fight and comes before the shot, so that Shoot follows
        // whatever it has changed.
        tower.watchForEnemy();
        tower.Shoot();
    }
}

sealed class TowerStateDead : FSM_State<TowerV2>
{
    /// <summary>
    /// Done on entering and not on update, so the tower falls once.
    /// </summary>
    public override void EnterState(TowerV2 tower) => tower.FallDown();
}

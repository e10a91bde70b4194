using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A shield for every living hero of the team, wherever it is.</summary>
public sealed class PolicemanGlobalShield : WeaponEffect
{
    public override void OnReused()
    {
        base.OnReused();
        Run(ActionShield());
    }

    IEnumerator<Wait> ActionShield()
    {
        var weapon = OwnerWeapon(1);
        List<OwedChanges.Entry> shields = [];
        if (NetworkUtils.IsServerOrDebug)
            foreach (var hero in GameVars.heroesList)
                if (hero is { dead: false } && hero.gameTeam == owner!.gameTeam)
                    shields.Add(Lend(hero.Owed.Shield(weapon.GetSpecialParameters("globalShieldValue"))));
        yield return Wait.Seconds(weapon.GetSpecialParameters("globalShieldDuration"));
        shields.ForEach(shield => shield.Return());
        EndAfter(0);
    }
}

using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Takes everything from one side that is bought or found, to see what that is worth.</summary>
sealed class BareSide(GameVars.GameTeam team)
{
    public void Strip()
    {
        foreach (var hero in GameVars.heroesList)
            if (hero.gameTeam == team)
                Strip(hero);
    }

    static void Strip(HeroInfo hero)
    {
        (hero.elixirManager, hero._shop) = (null, null);
        if (hero.weapons[ObjectActor.PowerUpSlot] is not { } found || found == null)
            return;
        (hero.weapons[ObjectActor.PowerUpSlot], hero.powerupType) = (null, PowerupBox.PowerupType.none);
        hero.GetVKF()?.setWeaponAction(ObjectActor.PowerUpSlot);
        found.Object.Destroy();
    }
}

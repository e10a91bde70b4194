namespace Ruckus.Game;

/// <summary>An early stop makes the glass wait longer, once: the next use begins with the usual cooldown, however soon it comes.</summary>
public sealed class MagnifyingCooldownHelper : IWeaponRuntimeHelper
{
    Action? giveBack;

    /// <returns>Gives back what this stop has changed, unless the next use has done so.</returns>
    public Action Lengthen(Action giveBack)
    {
        this.giveBack = giveBack;
        return () =>
        {
            if (this.giveBack == giveBack)
                Shorten();
        };
    }

    public void Shorten()
    {
        giveBack?.Invoke();
        giveBack = null;
    }
}

using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>An ability cast on a place out of reach: the hero walks there with both its marks.</summary>
sealed class FarCast : LineUp
{
    protected override IEnumerator<Wait> Show()
    {
        yield return Wait.Seconds(0.5f);
        Mine.SetDisabledAttack(false);
        Mine.SetSilenced(false, null, Mine.networkID);
        GameManager.Instance!.weaponActivate(2);
        yield return Wait.Seconds(0.2f);
        var place = Camera.Main!.ToScreen(new(9, 0, -7));
        Mine.SetActionForActor(MouseInput.MouseInputButton.Left, GameVars.ClickState.down, new(place, 0));
    }
}

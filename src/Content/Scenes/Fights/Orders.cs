using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Sent somewhere a moment ago, an ability in hand, and the pointer on an enemy.</summary>
sealed class Orders : LineUp
{
    protected override IEnumerator<Wait> Show()
    {
        yield return Wait.Seconds(1);
        Mine.SetDisabledAttack(false);
        Mine.SetSilenced(false, null, Mine.networkID);
        Input.Move(0, Camera.Main!.ToScreen(new(-3.4f, 0, -2.4f)));
        Mine.SetAction(GameVars.ClickState.down, new(Input.Pointer, 0));
        yield return Wait.Seconds(0.1f);
        GameManager.Instance!.weaponActivate(2);
        Input.Move(0, Camera.Main!.ToScreen(Foes[0].targetPoint.Position));
    }
}

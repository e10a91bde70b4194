using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A spot of paint where Zedu stands. Until it dries, a second press takes her back there.</summary>
public sealed class ZeduPaint : WeaponEffect
{
    const float drying = 0.2f;

    SecondPress press = null!;

    public override void OnReused()
    {
        base.OnReused();
        Transform.Position = owner!.meshTransform.Position;
        press = new(OwnerWeapon(1), ActiveOnCommand);
        AtEnd(press.End);
        EndAfter(OwnerWeapon(1).GetSpecialParameters("Duration"));
    }

    void ActiveOnCommand()
    {
        Hero.LeapTo(Transform.Position);
        var free = TakeOver(Hero);
        Hero.meshTransform.Jump(Transform.Position);
        if (NetworkUtils.IsServerOrDebug)
        {
            Hero.deactivateCancelableWeponInTeleport();
            Hero.ClearProjectiles();
            VisualEffectController.InstantiateVisualEffect(Hero, "VFX.Paint", default, parented: true, unique: true);
        }
        free.Return();
        EndAfter(drying);
    }
}

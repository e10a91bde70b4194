namespace Ruckus.Game;

public enum WeaponStateEnum { None, NotReady, Ready, Disabled }

public enum WeaponActivationType { Classic, OnButtonTrigger }

public sealed class WeaponStateInfo
{
    public int Level;
    public bool IsActivated, IsAvailable;
    public float ActivationTime, CurrentCooldownTime;
    public WeaponStateEnum CurrentState;
    public override string ToString() => $"Level: {Level}, IsActivated: {IsActivated}, IsAvailable: {IsAvailable}, CurrentState: {CurrentState}.";
}

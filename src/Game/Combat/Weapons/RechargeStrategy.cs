using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Two charges, each back after twenty seconds, one at a time.</summary>
public sealed class RechargeStrategy(Weapon weapon)
{
    public enum Status { Recharging, Idle }

    const int maxRecharge = 2;
    const float secondsForCharge = 20;

    int currentRecharge = maxRecharge;

    public event Action<float>? StartTimer;
    public event Action<int>? ChargeNumberChanged;

    public Status GetCurrentStatus { get; private set; } = Status.Idle;
    public int GetCurrentRecharges() => currentRecharge;
    public bool CanRecharge() => GetCurrentStatus == Status.Idle && currentRecharge < maxRecharge;
    public void UseCharge() => ChargeNumberChanged?.Invoke(--currentRecharge);
    public void SetRechargeActive() => weapon.Run(Recharge());

    IEnumerator<Wait> Recharge()
    {
        GetCurrentStatus = Status.Recharging;
        while (currentRecharge < maxRecharge)
        {
            StartTimer?.Invoke(secondsForCharge);
            yield return Wait.Seconds(secondsForCharge);
            ChargeNumberChanged?.Invoke(++currentRecharge);
        }
        GetCurrentStatus = Status.Idle;
    }
}

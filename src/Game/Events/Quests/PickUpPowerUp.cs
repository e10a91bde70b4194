namespace Ruckus.Game;

public sealed class PickUpPowerUp() : GameQuest("grabPowerUp")
{
    protected override void Listen() => ownerInfo.OnPowerUpRecieved += Received;
    protected override void Forget() => ownerInfo.OnPowerUpRecieved -= Received;

    void Received(Weapon powerUp)
    {
        if (isDone)
            return;
        CurrentCount++;
        Complete();
    }
}

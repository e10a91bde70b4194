/*
 * Completes as soon as its owner receives an item in the lobby, counting one for it.
 */
namespace Ruckus.Game;

public sealed class BuyAnItem() : GameQuest("buyAnItem")
{
    protected override void Listen() => ownerInfo.OnLobbyItemReceived += Bought;
    protected override void Forget() => ownerInfo.OnLobbyItemReceived -= Bought;

    void Bought()
    {
        CurrentCount++;
        Complete();
    }
}

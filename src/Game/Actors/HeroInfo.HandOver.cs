using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A player leaves and a bot plays on; he returns and gets his hero back.</summary>
public partial class HeroInfo
{
    public void changeOwner(Player player)
    {
        View.Call(nameof(changeViewID), To.OthersKept, View.Id, player);
        View.Owner = player;
        Vkf.takeOwner();
        Log.Info($"changeOwner to: {player.Id}");
    }

    [Remote(From.Server)]
    public void changeViewID(int viewID, Player player)
    {
        View.Owner = player;
        Log.Info($"changeOwner to: {player.Id}");
        UpdateHealthBarColor();
        UpdateHealthBarSize();
    }

    public void MarkAsBOT(bool connected) => healthBarController.OrNull()?.MarkBot();
}

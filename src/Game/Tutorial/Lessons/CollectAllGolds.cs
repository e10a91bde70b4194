using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What has fallen out of their pockets.</summary>
public sealed class CollectAllGolds : TutorialTask
{
    const float waits = 1, looksEvery = 0.4f;

    public override void ActivateTask()
    {
        gameManager.GetInGameGUI.OrNull()?.ShowPurse();
        ShowTip();
        Run(Collect());
    }

    /// <summary>Until none lies there any more, whoever has taken it.</summary>
    IEnumerator<Wait> Collect()
    {
        yield return Wait.Seconds(waits);
        UITutorialControl.GOLD_PICKUP_ENABLED = true;
        while (NearestCoin() is { } coin)
        {
            PointTo(coin.Transform);
            yield return Wait.Seconds(looksEvery);
        }
        MissionComplete();
    }

    public override void MissionComplete()
    {
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }
}

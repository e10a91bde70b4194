using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>What has fallen out of their pockets.</summary>
public sealed class CollectAllGolds : TutorialTask
{
    const float waits = 1, looksEvery = 0.4f;

    /// <summary>Nearer ones may hide behind the hero and his health bar, and come to him by themselves.</summary>
    const float inSight = 3.5f;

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
            if (Vector3.Distance(coin.Transform.Position, myHeroInfo.meshTransform.Position) < inSight)
                coin.GoTo(myHeroInfo);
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

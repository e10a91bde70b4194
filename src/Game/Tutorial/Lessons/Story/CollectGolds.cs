using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Coins lie about, and the first one is enough.</summary>
public sealed class CollectGolds : StoryTask
{
    const float afterwards = 1;

    protected override IEnumerator<Wait> Film()
    {
        heroTeacher.DisableHeroMovement();
        amy.DisableHeroMovement();
        FaceEachOther();
        yield return Run(Say(heroTeacher, "TakeThoseCoins", "TheyAreUseful"));
    }

    protected override void Begin()
    {
        gameManager.GetInGameGUI.OrNull()?.ShowPurse();
        UITutorialControl.GOLD_PICKUP_ENABLED = true;
        if (GoldInstantiateManager.instance is not { } gold || gold.tempListOfGoldForTutorial.Find(coin => coin.IsLying) is not { } first)
        {
            MissionComplete();
            return;
        }
        PointTo(first.Transform);
        gold.CollectedGold = () =>
        {
            gold.CollectedGold = null;
            After(afterwards, MissionComplete);
        };
    }

    public override void MissionComplete()
    {
        (UITutorialControl.GOLD_ENABLED, UITutorialControl.GOLD_DELAY) = (false, false);
        base.MissionComplete();
    }
}

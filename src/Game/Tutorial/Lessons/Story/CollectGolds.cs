using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Coins lie about, and the first one is enough.</summary>
public sealed class CollectGolds : StoryTask
{
    const float afterwards = 1;

    protected override string Reminder => "TakeThoseCoins";

    protected override IEnumerator<Wait> Film()
    {
        heroTeacher.DisableHeroMovement();
        amy.DisableHeroMovement();
        myHeroInfo.moveToPosition(Transform.Position); // or he would stand in them already
        yield return Run(Say(heroTeacher, "TakeThoseCoins", "TheyAreUseful"));
    }

    protected override void Begin()
    {
        gameManager.GetInGameGUI.OrNull()?.ShowPurse();
        UITutorialControl.GOLD_PICKUP_ENABLED = true;
        if (GoldInstantiateManager.instance is not { } gold || NearestCoin() is not { } first)
        {
            MissionComplete();
            return;
        }
        myHeroInfo.Vkf.Agent?.Warp(Transform.Position);
        StopHero();
        PointTo(first.Transform);
        gold.CollectedGold = () =>
        {
            gold.CollectedGold = null;
            _groundArrow.Hide();
            After(afterwards, MissionComplete);
        };
    }

    public override void MissionComplete()
    {
        (UITutorialControl.GOLD_ENABLED, UITutorialControl.GOLD_DELAY) = (false, false);
        base.MissionComplete();
    }
}

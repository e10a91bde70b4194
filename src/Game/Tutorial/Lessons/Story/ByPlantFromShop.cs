using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The shop opens, and one of its plants is the player's.</summary>
public sealed class ByPlantFromShop : StoryTask
{
    const float afterwards = 1.5f;

    // ---- set by the scene
    public MovementColliderDetecion collisionDetector = null!;

    protected override IEnumerator<Wait> Film()
    {
        FaceEachOther();
        yield return Run(Say(heroTeacher, "BuyThePlant", "GoAndPlant"));
    }

    protected override void Begin()
    {
        LeadTo(collisionDetector.Transform);
        PointTo(collisionDetector.Transform);
        collisionDetector.TriggeredHero = OpenShop;
    }

    /// <summary>There is enough in the pot for any of them.</summary>
    void OpenShop()
    {
        collisionDetector.TriggeredHero = null;
        _groundArrow.Hide();
        StopHero();
        if (myHeroInfo._shop is not ShopPlayer { items.Count: > 0 } shop)
        {
            MissionComplete();
            return;
        }
        uiTutorialControl.ShowMissionTip("tip_plant", UIMissionTip.Type.Info);
        Remind("BuyThePlant");
        var price = shop.items.Max(item => item.Price);
        ShopPanel.ShoppingEnabled = true;
        FillPot(shop, price);
        gameManager.GetInGameGUI.OrNull()?.ShowPlantsUI();
        uiTutorialControl.Keys.Show(gameManager.GetInGameGUI.OrNull()?.PlantsUI);
        shop.SuccessfullyGotItem = () =>
        {
            shop.SuccessfullyGotItem = null;
            uiTutorialControl.Keys.Hide();
            After(afterwards, MissionComplete);
        };
    }
}

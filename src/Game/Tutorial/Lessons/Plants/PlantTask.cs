using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A certain plant is to be bought. There is always enough in the pot for it.</summary>
public abstract class PlantTask : TutorialTask
{
    // ---- set by the scene
    public PlantFactory.PlantType wantedPlant;

    /// <param name="bought">Not called where that plant isn't sold; then nothing is asked.</param>
    protected bool Offer(Action bought)
    {
        if (myHeroInfo._shop is not ShopPlayer shop || shop.GetPlantPrice(wantedPlant) is not (> 0 and var price))
            return false;
        OpenShop(bought);
        FillPot(shop, price);
        Run(ShowTile());
        return true;
    }

    public override void MissionComplete()
    {
        uiTutorialControl.TickMissionTip();
        base.MissionComplete();
    }

    /// <summary>It sells that plant alone.</summary>
    protected void OpenShop(Action bought)
    {
        if (myHeroInfo._shop is not ShopPlayer shop)
            return;
        ShopPanel.ShoppingEnabled = true;
        uiTutorialControl.wantedPlant = wantedPlant;
        gameManager.GetInGameGUI.OrNull()?.ShowPlantsUI();
        shop.SuccessfullyGotItem = () =>
        {
            shop.SuccessfullyGotItem = null;
            StopRoutines();
            uiTutorialControl.wantedPlant = PlantFactory.PlantType.none;
            uiTutorialControl.Keys.Hide();
            bought();
        };
    }

    /// <summary>The shop has its tiles a moment after it has been opened.</summary>
    IEnumerator<Wait> ShowTile()
    {
        Element? tile = null;
        yield return Wait.Until(() => (tile = gameManager.GetInGameGUI.OrNull()?.PlantsUI.TileOf(wantedPlant)) is not null);
        uiTutorialControl.Keys.Show(tile);
    }
}

/// <summary>A plant that heals.</summary>
public sealed class HealingPlantTask : PlantTask
{
    const float talks = 2;

    // ---- set by the scene
    public TutorialHeroInfoTeacher heroTeacher = null!;

    public override void ActivateTask()
    {
        StopHero();
        heroTeacher.SetHeroActive(true);
        heroTeacher.Face(myHeroInfo.meshTransform);
        uiTutorialFilmEffect.SetNewTarget(heroTeacher.Hero.Transform);
        After(talks, () => _conversationBox.SetConversationBox(heroTeacher.InfoPoint, ["BuyThePlant", "GoAndPlant"], ConstructElementOnUIClosed));
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialFilmEffect.SetNewTarget(myHeroInfo.Transform);
        ShowTip();
        if (!Offer(MissionComplete))
            MissionComplete();
    }
}

/// <summary>A plant that throws, set before a tower.</summary>
public sealed class DestoyNextTowerWithPlant : PlantTask
{
    const float health = 2000;

    // ---- set by the scene
    public TowerV2 firstTower = null!;

    /// <summary>From where the plant reaches it.</summary>
    public MovementColliderDetecion collisionDetector = null!;

    public override void ActivateTask()
    {
        firstTower.weapons[0]!.damage = 0;
        firstTower.maxHealth = firstTower.health = health;
        collisionDetector.TriggeredHero = OnReachPosition;
        PointTo(collisionDetector.Transform);
        OpenShop(OnGotItem); // for those who have enough gold already
        uiTutorialControl.EnableMovement();
        ShowTip();
    }

    void OnReachPosition()
    {
        collisionDetector.TriggeredHero = null;
        _groundArrow.Hide();
        StopHero();
        myHeroInfo.meshTransform.LookAt(firstTower.Transform.Position with { Y = myHeroInfo.meshTransform.Position.Y });
        uiTutorialControl.ShowMissionTip("SetPlantOnTowerMission", UIMissionTip.Type.Info);
        if (!Offer(OnGotItem))
            OnGotItem();
    }

    void OnGotItem()
    {
        collisionDetector.TriggeredHero = null;
        uiTutorialControl.ShowMissionTip("DestroySecondTowerMission", UIMissionTip.Type.Info);
        (firstTower.attackable, firstTower.invulnerable) = (true, false);
        firstTower.OnDeath += _ => MissionComplete();
        PointTo(firstTower.Transform);
        Run(ShowTowerKeyNear(firstTower)); // for those who don't like to wait
    }
}

/// <summary>A catapult under the grass. Whoever steps on it flies.</summary>
public sealed class CrewPlant : PlantTask
{
    const float afterwards = 1;

    // ---- set by the scene
    /// <summary>The bed for the plant. The hero carries it there.</summary>
    public MovementColliderDetecion groundArrowPlant = null!;

    public override void ActivateTask()
    {
        UITutorialControl.TUTORIAL_PLANT = true;
        ShowUI?.Invoke(this);
    }

    public override void ConstructElementOnUIClosed()
    {
        uiTutorialControl.EnableMovement();
        ShowTip();
        if (!Offer(ShowPlace))
            MissionComplete();
    }

    void ShowPlace()
    {
        uiTutorialControl.ShowMissionTip("tip_plant_here", UIMissionTip.Type.Info);
        PointTo(groundArrowPlant.Transform);
        groundArrowPlant.TriggeredHero = () =>
        {
            groundArrowPlant.TriggeredHero = null;
            StopHero();
            myHeroInfo.itemActivate();
            After(afterwards, MissionComplete);
        };
    }

    public override void MissionComplete()
    {
        UITutorialControl.TUTORIAL_PLANT = false;
        base.MissionComplete();
    }
}

/*
 * Completes as soon as its owner receives a plant, whichever kind it is.
 */
namespace Ruckus.Game;

public sealed class BuyAPlant() : GameQuest("buyAPlant")
{
    /// <summary>
    /// Only an existing GUI that offers no plants rules the quest out; having no GUI doesn't.
    /// </summary>
    public override bool HasMeans => InGameUtils.GetInGameGUI() is not { OffersPlants: false };

    protected override void Listen() => ownerInfo.OnItemReceived += Bought;
    protected override void Forget() => ownerInfo.OnItemReceived -= Bought;

    void Bought(PlantFactory.PlantType plant)
    {
        CurrentCount++;
        Complete();
    }
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A plant costs nothing, but it needs a hero who looks after it, and the next one has to grow first.</summary>
public sealed class PlantSpawnControl : GlobalPowerDrag
{
    readonly Image image;
    readonly CooldownShade shade;
    AutoBattlerUnit? shown;

    public PlantSpawnControl(BattleGUI gui) : this(gui, new Image { Dock = Dock.Fill, Margin = 6, PassesPointer = true }) { }

    PlantSpawnControl(BattleGUI gui, Image image) : base(gui, image, reach: 1)
    {
        this.image = image;
        Name = "plant";
        Back = new() { Fill = 0xA2E08A, FillBelow = 0x3F7A48, Corner = 18, Lip = 0x1C3C22, LipHeight = 4, Shadow = 7, ShadowDrop = 3 };
        Children = [image, new CooldownShade().As(out shade)];
        Clicked = () => Use(default);
    }

    SpawnOffer Offer => Battle.actorSpawnManager.PlantOffer;
    public override bool IsPowerActive => Battle.actorSpawnManager.MayPlant;

    public override void Refresh()
    {
        shade.Show(Offer, isLocked: Battle.actorsDistribution.FirstHero || Offer.Unit is null);
        if (ReferenceEquals(shown, Offer.Unit))
            return;
        shown = Offer.Unit;
        image.SetActive(shown is not null);
        if (shown is not null)
            image.Sprite = Pictures.Find(ActorSpawnControl.PictureOf(shown));
    }

    protected override void Use(Vector3 point)
    {
        if (!Battle.actorSpawnManager.Plant(point))
            this.Refuse();
    }
}

using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One of the player's units, and what it costs to send it in. A press sends it anywhere.</summary>
public class ActorSpawnControl : GlobalPowerDrag
{
    static readonly Surface back = new() { Fill = 0x8AB4F0, FillBelow = 0x3A5796, Corner = 18, Lip = 0x1C2C54, LipHeight = 4, Shadow = 7, ShadowDrop = 3 };

    readonly int id;
    readonly Image image;
    readonly NumberLabel priceLabel;
    readonly CooldownShade shade;
    AutoBattlerUnit? shown;

    /// <summary>What he costs, below him.</summary>
    protected readonly Row price;

    public ActorSpawnControl(BattleGUI gui, int id) : this(gui, id, new Image { Dock = Dock.Fill, Margin = 3, Corner = 15, PassesPointer = true }) { }

    ActorSpawnControl(BattleGUI gui, int id, Image image) : base(gui, image, reach: 1)
    {
        (this.id, this.image) = (id, image);
        Name = $"offer {id}";
        Back = back;
        Children =
        [
            image,
            new CooldownShade().As(out shade),
            UIVariant.Sign(Icons.Plus, 0x3FA34D),
            new Row
            {
                Dock = Dock.BottomCentre, Position = new(0, -5), Back = Theme.Pill with { Fill = Theme.Ground.With(0.92f) }, Padding = (5, 0, 9, 0),
                Gap = 3, PassesPointer = true,
                Children = [new Image(Icons.Elixir) { Size = new(22) }, new NumberLabel { Style = Theme.Number with { Size = 18 } }.As(out priceLabel)],
            }.As(out price),
        ];
        Clicked = () => Use(default);
    }

    protected SpawnOffer Offer => Battle.actorSpawnManager.Offers[id];
    public override bool IsPowerActive => Battle.actorSpawnManager.MayPlace(Offer);

    /// <summary>Another one like him is on the field.</summary>
    public bool IsOfThoseWhoFight => Offer.Unit is { } unit && Battle.actorsDistribution.CountOf(unit.typeOfCategory) > 0;

    protected override bool CanBePulled => GameVars.InGameUIvariant > 0;

    public override void Refresh()
    {
        priceLabel.Value = (int)Battle.actorSpawnManager.Price;
        priceLabel.Tint = IsPowerActive || GameVars.GameBlocked ? Colour.White : Tones.Short;
        image.IsGrey = !IsPowerActive && !GameVars.GameBlocked;
        shade.Show(Offer);
        if (ReferenceEquals(shown, Offer.Unit))
            return;
        shown = Offer.Unit;
        image.SetActive(shown is not null);
        if (shown is null)
            return;
        image.Sprite = Pictures.Find(PictureOf(shown));
        image.PopIn();
    }

    public static string PictureOf(AutoBattlerUnit unit) =>
        unit.typeOfActor == GameVars.TypeOfActor.hero ? $"face_{unit.typeOfCategory}_skin_{unit.skin}" : $"toy_{unit.typeOfCategory}";

    protected override void Use(Vector3 point)
    {
        if (Battle.actorSpawnManager.Place(Offer, point))
            return;
        this.Refuse();
        Gui.Controls.elixirUI.Refuse();
    }
}

/// <summary>Always the same hero, who needs his time before he comes again. It tells how many of him fight; the bottle tells what the next one costs.</summary>
public sealed class ActorSpawnControlV2 : ActorSpawnControl
{
    readonly Label countLabel;

    public ActorSpawnControlV2(BattleGUI gui, int id) : base(gui, id)
    {
        price.SetActive(false);
        countLabel = Put(new Label("") { Dock = Dock.TopRight, Position = new(-7, -3), PassesPointer = true, Style = Theme.Number with { Size = 18 } });
    }

    public override void Refresh()
    {
        base.Refresh();
        var there = Offer.Unit is { } unit ? Battle.actorsDistribution.CountOf(unit.typeOfCategory) : 0;
        countLabel.Text = there > 0 ? $"×{there}" : "";
    }
}

/// <summary>Sinks over a tile until it can be used again, with the seconds that are left.</summary>
sealed class CooldownShade : Element
{
    readonly Element shade;
    readonly Label seconds;

    public CooldownShade()
    {
        Dock = Dock.Fill;
        PassesPointer = true;
        Children =
        [
            new Element { Dock = Dock.BottomStrip, Back = new() { Fill = Theme.Ground.With(0.6f), Corner = 18 } }.As(out shade),
            new Label("") { Dock = Dock.Centre, Style = Theme.Number with { Size = 30 } }.As(out seconds),
        ];
    }

    /// <param name="isLocked">It can't be used at all yet.</param>
    public void Show(SpawnOffer offer, bool isLocked = false)
    {
        SetActive(offer.IsCooling || isLocked);
        shade.Height = GlobalPowerDrag.Tile * (offer.IsCooling ? offer.CooldownLeft / offer.Cooldown : 1);
        seconds.Text = offer.IsCooling ? $"{MathF.Ceiling(offer.CooldownLeft):0}" : "";
    }
}

using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How far a plant reaches and whose it is, on the ground; and how long it still lives, in its health bar.</summary>
public sealed class PlantAppearance : Component
{
    Bar? strip;

    // ---- set on the template
    public Plant plant = null!;
    public GroundMark reach = null!;

    protected override void Disabled()
    {
        base.Disabled();
        if (reach != null)
            reach.Object.SetActive(false);
    }

    protected override void Frame()
    {
        var isSeen = plant is { dead: false, plantActivated: true, IsUnseen: false };
        reach.Object.SetActive(isSeen);
        if (!isSeen)
            return;
        (reach.Reach, reach.Colour) = (plant.Range.Value, SideColours.Of(plant.gameTeam));
        if (plant.plantLifeTime is not PlantLifeTimeSeconds { MaxTime: > 0 } life || plant.healthBarController is not { } bar || bar == null)
            return;
        strip = strip.OrNull() ?? bar.Put(new Bar { Dock = Dock.BottomStrip, Height = 7, Position = new(0, -9), Colour = Colour.White, PassesPointer = true });
        strip.Value = life.CurrentTime / (float)life.MaxTime;
    }
}

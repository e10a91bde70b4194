using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>A button for each side from which a balloon can point, and the words that come when something is held.</summary>
[Page("Balloons")]
sealed class BalloonsPage : Element
{
    public BalloonsPage()
    {
        Dock = Dock.Fill;
        var drifting = new BallonSimple { Dock = Dock.TopLeft, Position = new(40, -40) };
        drifting.SetMessage("I drift");
        drifting.Add(new Balloon { speed = 12, radius = 30 });
        var growing = new Image(Icons.Gift) { Size = new(70), Dock = Dock.BottomRight, Position = new(-60, 90), IsActive = false };
        var balloon = new MessageBallonController_Tooltip { popupTooltip = growing };
        var held = new Button("Hold me") { Name = "held", Dock = Dock.BottomLeft, Position = new(60, 40), Size = new(200, 60) };
        held.Add<Told>();
        Children =
        [
            new Grid
            {
                Dock = Dock.Centre, Columns = 2, Gap = 120, LineGap = 40, Cell = new(170, 56),
                Children = [.. Enum.GetValues<AngleDegrees>().Select(Pointed)],
            },
            new Button("Refused")
            {
                Name = "refused", Dock = Dock.BottomCentre, Position = new(0, 40), Size = new(200, 60), Style = Theme.Cool,
            }.Explained("comingSoon").As(out var refused),
            drifting, held, balloon,
        ];
        refused.Clicked = () => Hints.Tell(refused, "not_enough_money");

        Button Pointed(AngleDegrees side)
        {
            var button = new Button($"{side}") { Name = $"to {side}", Style = Theme.Quiet };
            button.Clicked = () => balloon.ShowMessage(button, side, $"{side}",
                "This is what the balloon has to say about it. It closes by itself.", 6);
            return button;
        }
    }

    sealed class Told : HeldHover
    {
        protected override float Patience => 0.5f;
        public override void ShowHover() =>
            HoverDescriptionSystem.On(Element.Canvas!).ShowDescription("Held long enough", Element.ScreenPosition + new Vector2(100, 60));
        protected override void Click() => Element.Thank();
    }
}

using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Cameras that are led by hand.</summary>
static class CameraTrials
{
    public static void Sliders()
    {
        HeroTrials.Ground("cameras").Object.Prop("butcher_skin_0");
        var camera = HeroTrials.View;
        var stand = new SceneObject("stand");
        camera.Transform.SetParent(stand.Transform);
        camera.Transform.Place(new(0, 0, 12), Turn.Heading(180));
        var (distance, angle) = (new Slider { Name = "distance" }, new Slider { Name = "angle" });
        var test = stand.Add(new CameraManipulation { camera = camera, angleMin = -70, angleMax = -10, distanceSlider = distance, angleSlider = angle });
        distance.Changed = test.CameraDistance;
        angle.Changed = test.CameraAngle;
        new TrialPanel("cameras").With(new Label("Distance") { Style = Theme.Small }).With(distance)
            .With(new Label("Angle") { Style = Theme.Small }).With(angle);
    }

    public static void Drag()
    {
        HeroTrials.Ground("drag").Object.Prop("butcher_skin_0");
        var drag = new SceneObject("drag").Add(new testDragCamera { camera = HeroTrials.View });
        var floor = new TrialPanel("camera-drag").Put(new Element { Name = "floor", Dock = Dock.Fill, Margin = (0, 0, 290, 0) });
        floor.DragBegan = _ => drag.OnBeginDrag();
        floor.Dragged = finger => drag.OnDrag(finger.Delta);
        floor.DragEnded = _ => drag.OnEndDrag();
    }

    public static void Target()
    {
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.wUI), false);
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Arena3Lanes.Build();
        var panel = new TrialPanel("camera-target");
        panel.Add(new testCameraTarget { cameraSwitcher = World.Find<CameraSwitcher>(alsoInactive: true) });
        var state = new Label { Style = Theme.Small with { Colour = Theme.Paper } };
        var follower = state.Add<BotDebuggingSystem>();
        panel.With(state).With("follow a bot's state", () =>
        {
            if (GameVars.heroesList.Select(hero => hero.Object.GetInChildren<BasicHeroBot>()).FirstOrDefault(brain => brain is not null) is { } brain)
                follower.Initialize(brain);
        });
        var states = panel.Add<testDebugStateMachine>();
        panel.With("write down a bot's states", () =>
        {
            states.heroInfo = GameVars.heroesList.FirstOrDefault();
            states.Execute();
        });
        var fountain = panel.Add<testFountainLowHealth>();
        panel.With("empty a fountain", () =>
        {
            fountain.fountain = World.Find<HealthFountain>();
            fountain.Execute();
        });
        panel.With(new Label("0 to 9: a hero\nminus: leave him\narrows: go on\n[ ]: pace\npad 8, 2: height\npad 7, 1: distance\npad 4, 6: direction\npad 5, backspace: as before")
        {
            Style = Theme.Body
        });
    }
}

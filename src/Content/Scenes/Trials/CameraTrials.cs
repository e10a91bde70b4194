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
        var shake = stand.Add(new CamerShake { camera = camera, target = new SceneObject("middle").Transform });
        new TrialPanel("cameras").With("shake it", shake.ShakeCam).With(new Label("Distance") { Style = Theme.Small }).With(distance)
            .With(new Label("Angle") { Style = Theme.Small }).With(angle);
    }

    public static void Drag()
    {
        HeroTrials.Ground("drag").Object.Prop("butcher_skin_0");
        HeroTrials.View.Transform.Position = new(4.5f, 11, -4.5f);
        var drag = new SceneObject("drag").Add(new testDragCamera { camera = HeroTrials.View });
        var floor = new TrialPanel("camera-drag").Put(new Element { Name = "floor", Dock = Dock.Fill, CatchesPointer = true }, order: 0);
        floor.DragBegan = _ => drag.OnBeginDrag();
        floor.Dragged = finger => drag.OnDrag(finger.Delta);
        floor.DragEnded = _ => drag.OnEndDrag();
    }

    public static void Visit()
    {
        var ground = HeroTrials.Ground("visits").Object;
        Transform[] hosts = [.. new[] { "butcher_skin_0", "grandma_skin_0", "ninja_skin_0" }.Select((hero, index) =>
        {
            var host = ground.Prop(hero).Transform;
            host.Place(new(index * 6 - 6, 0, index % 2 * 5), Turn.Heading(index * 60));
            return host;
        })];
        var stand = new SceneObject("stand");
        var above = new SceneObject("above");
        above.Add<Camera>();
        above.SetActive(false);
        foreach (var (camera, place, pitch) in new[] { (HeroTrials.View.Object, Vector3.Zero, 10), (above, new Vector3(0, 9, 2), 70) })
        {
            camera.Transform.SetParent(stand.Transform);
            (camera.Transform.LocalPosition, camera.Transform.LocalEuler) = (place, new(pitch, 0, 0));
        }
        var visitor = stand.Add(new OVRPlayerFollow { distance = 6, offset = new(0, 3, 0), speed = 5, normalCamera = HeroTrials.View.Object, otherCameras = [above] });
        var map = new SceneObject("map");
        map.Add<Camera>();
        var rig = map.Add(new MiniMap { height = 14 });
        map.SetActive(false);
        var view = HeroTrials.View.Object;
        var next = 0;
        visitor.newTarget(hosts[next], smooth: false);
        new TrialPanel("camera-visits").WithKeys("wheel: height and distance")
            .With("glide to the next", () => visitor.newTarget(hosts[++next % hosts.Length], smooth: true))
            .With("jump to the next", () => visitor.newTarget(hosts[++next % hosts.Length], smooth: false))
            .With("stay, or follow", () => visitor.follow = !visitor.follow)
            .With("the other camera", visitor.toggleCamera)
            .With("as on a map", () =>
            {
                rig.targetObject = hosts[next % hosts.Length];
                map.SetActive(!map.IsActive);
                view.SetActive(!map.IsActive);
            });
    }

    public static void Target()
    {
        new SceneObject("terms").Add<MatchTerms>().Set(nameof(GameVars.wUI), false);
        LoadVars.loadVars();
        LocalMatch.Begin(GameVars.TypeOfHero.butcher, isBot: true);
        LocalMatch.FillWithBots();
        Arena3Lanes.Build();
        var panel = new TrialPanel("camera-target");
        panel.Transform.Run(TakeOver(panel));
        panel.WithKeys("0 to 9: a hero", "minus: leave him", "arrows: go on", "[ ]: pace", "pad 8, 2: height", "pad 7, 1: distance", "pad 4, 6: direction",
            "pad 5, backspace: as before");
        var state = new Label { Style = Theme.Small with { Colour = Theme.Paper } };
        var follower = state.Add<BotDebugingSystem>();
        panel.With(state).With("follow a bot's state", () =>
        {
            if (GameVars.heroesList.Select(hero => hero.Object.GetInChildren<BasicHeroBot>()).FirstOrDefault(brain => brain is not null) is { } brain)
                follower.Initialize(brain);
        });
        panel.With("see all heroes", () =>
        {
            if (MapFollow.Instance is not { } view || GameVars.heroesList.Count == 0)
                return;
            var places = GameVars.heroesList.ConvertAll(hero => hero.meshTransform.Position);
            view.Follow = false;
            view.LookAt(view.AdjustCameraToBB(places.Min(place => place.X), places.Max(place => place.X), places.Min(place => place.Z), places.Max(place => place.Z)));
        });
        var states = panel.Add<testDebugStateMachine>();
        panel.With("write down what all do", () =>
        {
            foreach (var hero in HeroStatsTemp.GetHeroes())
                Log.Info($"{hero.heroName}: {HeroStatsTemp.GetHeroState(hero.heroName)}");
        });
        panel.With("write down a bot's states", () =>
        {
            states.heroInfo = GameVars.heroesList.FirstOrDefault();
            states.Execute();
        });
    }

    /// <summary>At the beginning a match shows its spectators somebody: then the camera is free.</summary>
    static IEnumerator<Wait> TakeOver(TrialPanel panel)
    {
        Spectator? spectator = null;
        yield return Wait.Until(() => (spectator ??= World.Find<Spectator>()) is not null && MapFollow.Instance?.targetObject is not null);
        spectator!.DeselectHero();
        panel.Add(new testCameraTarget { cameraSwitcher = World.Find<CameraSwitcher>(alsoInactive: true), angleMin = 10, distanceMin = 5 });
        MapFollow.Instance!.Follow = true;
    }
}

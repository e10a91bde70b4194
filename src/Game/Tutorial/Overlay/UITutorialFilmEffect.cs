using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Lessons are staged like a film: black bars come in, and the camera goes where something happens.</summary>
public sealed class UITutorialFilmEffect : Element
{
    const float high = 0.09f, slides = 0.4f, near = 25, faraway = 80, flat = 40, approaches = 12, leaves = 8, rises = 7;

    /// <summary>The distance stays: a longer lens brings faces nearer, and houses are large enough.</summary>
    const float wideLens = 40, longLens = 26, turnsLens = 6;

    readonly Element top, bottom, edges;
    readonly Label caption;
    readonly Director director;
    Movement? sliding, flight;
    float share;

    public event Action<bool>? OnFilmEffectActivationChanged;

    public UITutorialFilmEffect()
    {
        (Dock, PassesPointer) = (Dock.Fill, true);
        Children =
        [
            new Vignette(isFilm: true) { Alpha = 0 }.As(out edges),
            new Element { Dock = Dock.TopStrip, Height = 0, Back = new() { Fill = 0x14101E, Corner = 0 } }.As(out top),
            new Element { Dock = Dock.BottomStrip, Height = 0, Back = new() { Fill = 0x14101E, Corner = 0 } }.As(out bottom),
            new Label
            {
                Name = "caption", Dock = Dock.BottomCentre, Position = new(0, 96), Overflow = Overflow.Run, IsActive = false,
                Style = Theme.Title with { Size = 64, Colour = 0xFFD36E },
            }.As(out caption),
        ];
        director = Add(new Director());
        newest.SetTarget(this);
    }

    /// <summary>The newest; knowing it doesn't keep its scene in memory.</summary>
    public static UITutorialFilmEffect? instance => newest.TryGetTarget(out var one) ? one : null;
    static readonly WeakReference<UITutorialFilmEffect?> newest = new(null);

    static MapFollow? Follow => MapFollow.Instance.OrNull();

    public bool IsOn { get; private set; }

    /// <summary>Between films the view goes half way to where the arrow leads, so that the hero and his task are both in the picture.</summary>
    public bool LeansAhead { get; set; }

    /// <summary>Whoever talks about what is seen stands further away, and belongs in the picture too.</summary>
    public bool IsWide { get; set; }

    public void SetFilmMode(Transform? target)
    {
        Switch(true);
        SetNewTarget(target);
        Slide(1, slides);
    }

    public void SetFilmModeInstant(Transform? target)
    {
        Switch(true);
        SetNewTarget(target);
        Slide(1, 0);
    }

    /// <summary>The flight that opens a level: from over a place down to the hero.</summary>
    public void FlyIn(Vector3 from, Transform hero, Action landed)
    {
        const float seconds = 3, high = 55;
        if (Follow is not { } view)
        {
            landed();
            return;
        }
        var (eye, lands) = (new SceneObject("flight").Transform, view.Distance);
        SetFilmModeInstant(eye);
        eye.Position = from;
        view.LookAt(from);
        flight = this.Animate(seconds, share =>
        {
            eye.Position = Vector3.Lerp(from, hero.Position, share);
            view.CameraDistance(float.Lerp(high, lands, share));
        }, Ease.InOut, () =>
        {
            flight = null;
            SetNewTarget(hero);
            eye.Object.Destroy();
            landed();
        });
    }

    public void RemoveFilmMode()
    {
        Switch(false);
        Slide(0, slides);
    }

    public void RemoveFilmMode(Transform target)
    {
        SetNewTarget(target);
        RemoveFilmMode();
    }

    /// <summary>A word in large letters, such as the name of somebody who enters. It goes with the film.</summary>
    public void SetTextBox(string text)
    {
        caption.Text = text;
        caption.SetActive(true);
        caption.PopIn();
    }

    public void DisableTextBox() => caption.SetActive(false);

    /// <summary>Of a unit, its body is followed.</summary>
    public void SetNewTarget(Transform? target)
    {
        if (target != null && target.Get<ObjectActor>() is { } actor)
            target = actor.meshTransform;
        if (Follow is { } follow)
            follow.targetObject = target;
        Log.Info($"SetNewTarget: {target}");
    }

    /// <summary>Near to those who talk, or back to where the player sees enough.</summary>
    public void SetZoomCamera(bool zoomIn, float x, float y)
    {
        SetOffset(x, y);
        director.MoveTo(near, zoomIn ? approaches : leaves);
    }

    public void SetTopCamera(bool fromAbove) => director.MoveTo(fromAbove ? faraway : near, fromAbove ? rises : approaches * 4);

    /// <summary>The view lies ahead of the hero by so much.</summary>
    public void SetCameraOffset(float x, float y) => SetOffset(x, y);

    static void SetOffset(float x, float y)
    {
        if (Follow is { } follow)
            follow.cameraOffset = new(x, 0, y);
    }

    /// <summary>The lessons' view: nearer than that of a match, and never moved by the player.</summary>
    public static void SetupTutorialCamera()
    {
        if (Follow is not { } follow)
            return;
        follow.CameraDistance(near);
        follow.CameraPitch(flat);
        follow.enabledZoom = false;
    }

    void Switch(bool isOn)
    {
        IsOn = isOn;
        IsWide &= isOn;
        if (!isOn)
            DisableTextBox();
        if (Follow is { } view)
            view.Follow = isOn || SavedPreferences.CameraLocked;
        OnFilmEffectActivationChanged?.Invoke(isOn);
    }

    /// <summary>The last wish counts.</summary>
    void Slide(float goal, float seconds)
    {
        sliding?.Stop();
        var from = share;
        if (seconds == 0)
            Draw(goal);
        else
            sliding = this.Animate(seconds, t => Draw(float.Lerp(from, goal, t)));
    }

    void Draw(float share)
    {
        this.share = edges.Alpha = share;
        top.Height = bottom.Height = Height * high * share;
        edges.Margin = (0, top.Height);
    }

    /// <summary>What is to be seen is a building.</summary>
    static bool ShowsHouse => Follow?.targetObject is { } target && target != null && target.Parent?.Get<ObjectBuilding>() is not null;

    sealed class Director : ElementComponent
    {
        const float aside = 5, ahead = 3;

        bool hidesInterface;
        float lens = wideLens;

        /// <summary>A film has no buttons. The menu can be opened all the same.</summary>
        protected override void Frame()
        {
            if (((UITutorialFilmEffect)Element).IsOn && Follow is { } view)
                view.Follow = true; // also for those who like it free
            if (((UITutorialFilmEffect)Element).LeansAhead)
                Lean();
            ChangeLens();
            if (GameManager.Instance.OrNull()?.GetInGameGUI.OrNull() is not { } shown
                || hidesInterface == (((UITutorialFilmEffect)Element).IsOn && !shown.IsMenuOpen))
                return;
            hidesInterface = !hidesInterface;
            shown.AlphaTo(hidesInterface ? 0 : 1, slides);
        }

        void ChangeLens()
        {
            var goal = Element is UITutorialFilmEffect { IsOn: true, IsWide: false, flight: null } && !ShowsHouse ? longLens : wideLens;
            if (MathF.Abs(goal - lens) > 0.01f)
                Follow?.CameraFOV(lens = float.Lerp(lens, goal, 1 - MathF.Exp(-turnsLens * Clock.RealDelta)));
        }

        void Lean()
        {
            var half = ((UITutorialFilmEffect)Element).IsOn ? default : (LookAtArrow.Instance.OrNull()?.Way ?? default) / 2;
            SetOffset(Math.Clamp(half.X, -aside, aside), Math.Clamp(half.Z, -ahead, ahead));
        }

        public void MoveTo(float distance, float speed)
        {
            StopRoutines();
            Run(Move(distance, speed));
        }

        static IEnumerator<Wait> Move(float distance, float speed)
        {
            while (Follow is { } follow && MathF.Abs(follow.Distance - distance) > 0.01f)
            {
                var way = distance - follow.Distance;
                follow.CameraDistance(follow.Distance + MathF.Sign(way) * Math.Min(MathF.Abs(way), speed * Clock.Delta));
                yield return Wait.Next;
            }
        }
    }
}

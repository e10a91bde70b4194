using System.Numerics;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>
/// The way into a match: high above the arena the player's hero glides among clouds, and whoever is found comes after him.
/// Then both teams meet, and down it goes.
/// </summary>
sealed class Flight : Component, IFinished
{
    /// <summary>So high that the town is out of sight, and costs nothing.</summary>
    public const float Sky = 70;

    static readonly Shot waiting = new(new(0, Sky, 0), 11, -0.6f),
        choosing = waiting with { Target = new(0, Sky - 0.85f, 0) }; // over the shelf of heroes

    /// <summary>How ten fly, seen from the first of them: the team close behind, the others further up.</summary>
    static readonly Vector3[] squadron =
    [
        new(0.35f, 0, 0), new(-2.3f, 1.1f, 4), new(3.3f, 0.5f, 5), new(-5.2f, 2.4f, 8), new(5.9f, 1.6f, 9),
        new(1.6f, 4.4f, 11), new(-2.2f, 5.2f, 13), new(9.4f, -0.4f, 12), new(5.2f, 5.6f, 15), new(-9.2f, 4.6f, 15),
    ];

    readonly List<Camera> covered = [];

    /// <summary>The heroes that fly along. Among friends players may still change theirs.</summary>
    readonly Dictionary<int, (Toy Toy, Vector3 Place)> known = [];
    SceneObject air = null!;
    Camera camera = null!;
    Canvas canvas = null!;
    bool isChoosing, isLanding;

    public event Action<IFinished>? Finished;

    /// <summary>Where neither others nor advice make one wait, the teams meet at once.</summary>
    static bool HasTime => !GameVars.DEBUG || LoadingScreenController.showSplashScreen;

    public SquareCamera View { get; private set; } = null!;
    public Daylight Light { get; private set; } = null!;

    public static void Begin(GameManager match)
    {
        if (!WayToMatch.IsByAir || GameVars.spectateMode)
            return;
        WayToMatch.IsByAir = false;
        var flight = new Flight { match = match };
        LoadingSceneController.Instance.RegisterController(flight);
        new SceneObject("flight").Add(flight);
    }

    GameManager match = null!;

    protected override void Created()
    {
        base.Created();
        air = Object.Child("sky", new(0, Sky, 0));
        air.Add(new SkyPuffs { Speed = 1.5f });
        Light = Object.Add(new Daylight
        {
            Sun = Vector3.Normalize(new(-0.62f, 0.66f, -0.42f)), SunColour = new(1.1f, 0.92f, 0.7f), Zenith = 0x4E9CE0, Horizon = 0xE4F2EE
        });
        camera = Object.Child("eye").Add(new Camera { FieldOfView = SquareCamera.FieldOfView, IsCalm = true });
        View = camera.Object.Add<SquareCamera>();
        View.Begin(waiting);
        canvas = new Canvas("way") { Order = Theme.OverAll - 3 };
        GameVars.OnGameBegin += Meet;
        if (!HasTime)
            return;
        Join(GameVars.playerID, HeroShopPanel.Chosen, PrefManager.GetSelectedSkin(HeroShopPanel.Chosen), PrefManager.GetSelectedGliderID(), comesLater: false);
    }

    protected override void Started()
    {
        base.Started();
        Finished?.Invoke(this);
    }

    protected override void Destroyed()
    {
        GameVars.OnGameBegin -= Meet;
        base.Destroyed();
    }

    /// <summary>Players with a seat come along. Among friends the other side's heroes stay a surprise until all begin.</summary>
    protected override void Step()
    {
        base.Step();
        if (air == null || !Network.IsConnected && !(GameVars.DEBUG && HasTime))
            return;
        var isAmongFriends = GameVars.playersList.Exists(player => player.isAdmin);
        if (isAmongFriends && !isChoosing)
        {
            isChoosing = true;
            View.Go(choosing);
        }
        var along = GameVars.playersList.FindAll(player => !isAmongFriends || player.gameTeam == GameVars.gameTeam);
        foreach (var gone in known.Keys.Where(id => id != GameVars.playerID && !along.Exists(player => player.playerID == id)).ToArray())
            if (known.Remove(gone, out var flyer))
                flyer.Toy.Object.Destroy();
        foreach (var player in along)
            Join(player.playerID, player.heroType, player.skin, player.gliderSkin, comesLater: true);
    }

    void Join(int id, GameVars.TypeOfHero hero, int skin, int glider, bool comesLater)
    {
        var figure = $"{hero}_skin_{skin}";
        if (known.TryGetValue(id, out var other))
        {
            other.Toy.IsThere = hero != GameVars.TypeOfHero.undefined; // among friends he may have lost his hero to another one of his side
            if (!other.Toy.IsThere)
                return;
            other.Toy.Wear(figure, withPuff: true);
            other.Toy.Fly(glider);
        }
        if (known.Count >= squadron.Length || hero == GameVars.TypeOfHero.undefined || known.ContainsKey(id))
            return;
        const float comes = 1.3f;
        var place = squadron.Except(known.Values.Select(flyer => flyer.Place)).First();
        var (phase, from) = ((Array.IndexOf(squadron, place) + 1) * 1.3f, Clock.Now);
        var toy = Toy.Add(air, figure, place, castsShadow: false);
        known[id] = (toy, place);
        toy.Fly(glider);
        toy.Heading = 168;
        toy.Place = () =>
        {
            var (now, left) = ((float)Clock.Now, comesLater ? 1 - Motion.Eased(Math.Min(1, (float)(Clock.Now - from) / comes), Ease.Out) : 0);
            return air.Transform.Position + place * new Vector3(Near, 1, 1) + new Vector3(0.12f * MathF.Sin(now * 1.3f + phase) + left * 9,
                -1.7f + 0.14f * MathF.Sin(now * 2.1f + phase) - left * 4, -left * 9);
        };
    }

    /// <summary>In a squarer window they fly closer together, so that nobody is cut by its edge.</summary>
    static float Near => MathF.Min(1, Canvas.Window.X / Canvas.Window.Y / 1.75f);

    /// <summary>All are there: who against whom?</summary>
    void Meet()
    {
        GameVars.OnGameBegin -= Meet;
        WaitForPlayersUI.Shown?.Hide();
        air.Destroy();
        canvas.Put(new Loading_UI(this));
        After(Math.Max(0, GameVars.UIDELAY - Clouds.Closes), Land);
    }

    /// <summary>Down through the clouds, and to the hero.</summary>
    void Land()
    {
        isLanding = true;
        var clouds = new Canvas("clouds") { Order = Theme.OverAll - 2 }.Put(new Clouds());
        clouds.Close(() =>
        {
            IsOn = false;
            Object.Destroy();
            canvas.Destroy();
            covered.ForEach(camera => camera.OrNull()?.IsOn = true);
            match.GetInGameGUI.OrNull()?.AlphaTo(1, 0.2f);
            clouds.Open(clouds.Canvas!.Destroy);
        });
    }

    /// <summary>As long as one flies, nothing of the match is seen.</summary>
    protected override void Frame()
    {
        base.Frame();
        foreach (var other in Camera.Running.ToArray())
            if (other != camera && other.HasSky)
            {
                other.IsOn = false;
                covered.Add(other);
            }
        if (match.GetInGameGUI.OrNull() is { } gui && !isLanding)
            gui.Alpha = 0;
    }
}

/*
 * Runs the picture effects, started by Execute, by themselves or through the factory, and checks
 * what they do to their image and when they remove it. An effect is added to an image or element,
 * which is then put on the canvas, and the world's turns carry it on.
 */
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public class ImageEffectTests : InWorld
{
    readonly Canvas canvas;

    public ImageEffectTests() => canvas = new();

    [Fact]
    public void A_picture_fades_in_by_the_same_amount_each_frame_and_goes_when_its_time_is_over()
    {
        var (image, seen) = (new Image(), new List<float>());
        var effect = image.Add(new FadeInImageEffect { _speed = 0.25f, _duration = 0.5f });
        canvas.Put(image);
        effect.Execute();
        for (var frame = 0; frame < 6; frame++)
        {
            seen.Add(image.Tint.A);
            World.Turn();
        }
        // Execute takes the first step at once, so 0.25 is there before any turn. The steps stop
        // only after the value has passed 1, hence 1.25 twice.
        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 1.25f, 1.25f], seen);
        World.Run(0.5);
        // The variable still holds the object; it equals null because a destroyed element compares
        // so.
        Assert.True(image == null);
    }

    [Fact]
    public void What_begins_by_itself_runs_in_lessons_too_and_what_is_asked_for_does_not()
    {
        GameVars.TUTORIAL = true;
        var (first, second) = (new Image { Fill = 0 }, new Image { Fill = 0 });
        first.Add(new FillInImageEffect { _speed = 0.5f, _startAwake = true });
        var asked = second.Add(new FillInImageEffect { _speed = 0.5f });
        canvas.Put(first);
        canvas.Put(second);
        asked.Execute();
        World.Run(0.2);
        // This switch is static, so it is put back before the assertion, which may throw.
        GameVars.TUTORIAL = false;
        Assert.Equal((1, 0), (first.Fill, second.Fill));
    }

    [Fact]
    public void A_beat_gives_back_the_size_that_it_found()
    {
        var image = new Image { Scale = new(1.5f) };
        // The image starts at 1.5, not 1, so an effect that ended on a fixed size would be caught.
        // _dontDestroy keeps the image to be measured.
        var beat = image.Add(new TweenScaleImageEffect { _to = new(1.2f), _speed = 1, _duration = 0.35f, _dontDestroy = true });
        canvas.Put(image);
        beat.Execute();
        World.Run(0.1);
        Assert.NotEqual(1.5f, image.Scale.X);
        World.Run(0.5);
        Assert.Equal(1.5f, image.Scale.X);
    }

    [Fact]
    public void What_strikes_again_and_again_shows_once_at_a_time_and_leaves_nothing_behind()
    {
        var screen = new Pane();
        var factory = screen.Add<ImageEffectsFactory>();
        canvas.Put(screen);
        ImageEffectsFactory.Database = new Dictionary<string, Func<CombinedImageEffect>>
        {
            ["cake"] = () => new Element().Add(new CombinedImageEffect { _destroyAfter = 0.5f }),
        };
        // The second "cake" comes while the first still shows and adds nothing; a key that the
        // database lacks adds nothing either and must not throw.
        foreach (var key in (string[])["cake", "cake", "unknown"])
            factory.CreateWeaponEffect(key);
        Assert.Single(screen.Children);
        World.Run(1);
        Assert.Empty(screen.Children);
        // Once the first has gone after half a second, the same key has to work again.
        factory.CreateWeaponEffect("cake");
        Assert.Single(screen.Children);
    }
}

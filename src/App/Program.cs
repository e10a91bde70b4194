using Ruckus.App;

var options = new Options(args);
switch (options.Verb)
{
    case "":
        return SceneInWindow.Run(options);
    case "bench":
        Bench.Run([.. options.Words]);
        return 0;
    case "check":
        return Check.Run();
    default:
        Console.WriteLine("""
            ./play                                  the game
            ./play --scene NAME                     one scene alone
                   --size 1280x720                  in a window of this size
                   --shot FILE --after SECONDS      keeps a picture of it, and ends
            ./play bench [WORDS]                    measures what has a budget, or what is called like the words
            ./play check                            reads everything that was written by hand, and tells of faults
            """);
        return options.Verb == "help" ? 0 : 2;
}

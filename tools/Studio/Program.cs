/*
 * Starts the tool named by the first word, hands it the words that follow, and returns its result
 * as the exit code of the program.
 */
using OrvoFootball;
using OrvoFootball.Tools.Studio;

// The first fitting pattern wins, so a view with the name of a tool could not be reached by that
// name. No words, or a first word that fits nothing, lead to the help text.
return args switch {
    ["men", .. var words] => MenViewer.Run(words),
    ["stadium", .. var words] => StadiumViewer.Run(words),
    ["match", .. var words] => MatchViewer.Run(words),
    ["play", .. var words] => PlayViewer.Run(words),
    ["career", .. var words] => CareerViewer.Run(words),
    ["icon", var file] => ProgramIcon.Write(file),
    [var view, .. var options] when Views.All.ContainsKey(view) => ViewWindow.Run(view, options),
    _ => ViewWindow.Fail($"""
        For those who work on the game:
          men ...           footballers, in a window or as pictures
          stadium ...       stadiums as pictures
          match ...         a match that nobody steers, as pictures
          play ...          one play from near, as a sheet of pictures
          career ...        a window of a career, at any time of its years
          icon FILE         the icon of the program for Windows
          VIEW [OPTIONS]    one window of the game, with the game's own options

        Views: {string.Join(", ", Views.All.Keys)}
        """),
};
